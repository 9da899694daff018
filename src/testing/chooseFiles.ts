import { vi } from 'vitest'

/** From now on the user chooses these pictures whenever the app asks for some. Here only a "png" can be read. */
export const choosePictures = (...names: string[]) =>
  vi.spyOn(HTMLInputElement.prototype, 'click').mockImplementation(function (this: HTMLInputElement) {
    const value = names.map(name => new File(['x'], name, { type: `image/${name.split('.').at(-1)}` }))
    Object.defineProperty(this, 'files', { value })
    this.dispatchEvent(new Event('change'))
  })
