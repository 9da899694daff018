import { toast } from '@/host'

/** Options of a list whose page size only the server knows: it goes on until a page comes empty. */
export const untilEmptyPage = {
  untilEmpty: true,
  atEnd: () => toast('没有商品了', { icon: 'success', duration: 300 }),
}
