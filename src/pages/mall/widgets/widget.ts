import type { Id } from '@/backend/records/basics'
import type { FrameworkItem } from '@/backend/records/common/widgets'

/** A widget of a definition, on the page that shows it. */
export interface PlacedItem extends FrameworkItem {
  /** The mall that the page shows. */
  marketId?: Id
  /** Set by the mall list page: choosing a mall leads back, not to the mall's own page. */
  fixedListNav?: string
}

/** A widget with its content. */
export interface Widget<Row = unknown> extends Omit<PlacedItem, 'array'> {
  array: Row[]
  /** The server has more than it shows. */
  moreFlag?: boolean
}

/** The widget's row in a table of layouts by `styleType`; one that the table lacks shows its header alone. */
export const layoutOf = <Layout>(
  layouts: Record<string, Layout>,
  { styleType = '' }: Pick<Widget, 'styleType'>,
) => layouts[styleType]
