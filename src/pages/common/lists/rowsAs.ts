import type { ListedRow, TemplateRow } from '@/backend/records/common/widgets'

type AnyRow = ListedRow | TemplateRow

/** The same calls bring the rows of every kind of widget: only the caller knows which kind it has asked for. */
export const rowsAs = <Row extends AnyRow>(rows: AnyRow[] = []) => rows as Row[]
