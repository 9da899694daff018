/*
 * Gives the staff panel links that open the staff page for shops 201 and 401.
 */
import type { Panel } from '../../../core'
import { links } from '../../../markup'

export const panelTitle = '店员'

export const panel: Panel = {
  试一试: () =>
    links({
      棠溪小馆的店员: '/packagesA/myWorker/main?shopId=201&navs=5',
      山岚茶事的店员: '/packagesA/myWorker/main?shopId=401&navs=5',
    }),
}
