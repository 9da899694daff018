import type { PageRow } from '@/host'

type PropsOf<View> = View extends new () => { $props: infer Props }
  ? Props
  : View extends (props: infer Props, ...rest: never[]) => unknown
    ? Props
    : object

type Given<Props> = object extends Props ? { props?: Props } : { props: Props }

type Row<View> = Omit<PageRow, 'component' | 'props'> & {
  component: () => Promise<{ default: View }>
} & NoInfer<Given<PropsOf<View>>>

/** Has the compiler check that each row's `props` are those that its component takes. */
export const fitting = <Views extends unknown[]>(rows: [...{ [At in keyof Views]: Row<Views[At]> }]) =>
  rows as PageRow[]
