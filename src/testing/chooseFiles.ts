import { vi } from 'vitest'

/** As much of a PNG as tells its kind. */
export const aPng = Uint8Array.of(0x89)

/** From now on the user chooses these pictures whenever the app asks for some. Here only a "png" can be read. */
export const choosePictures = (...names: string[]) =>
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    const value = names.map(name => {
      const ending = name.split('.').at(-1)
      return new File([ending === 'png' ? aPng : 'x'], name, { type: `image/${ending}` })
    })
    Object.defineProperty(this, 'files', { value })
    this.dispatchEvent(new Event('change'))
  })
