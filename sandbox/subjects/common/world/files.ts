/*
 * Takes uploads into the sandbox's state and serves them back under the address given in the
 * answer, beside pictures and codes that are drawn on request.
 */
import { codeFolder, codePicture } from '../../../codes'
import { Bare, type Handlers, part, refuse, type Served, text, type Upload } from '../../../core'
import { artFolder, drawArt } from '../../../picture'
import { drawByName } from '../../../pictures/byName'

const uploads = part(() => new Map<string, Upload>())

export const handlers: Handlers = {
  '/upload/uploadFile.json'({ files }) {
    // The first file alone is kept. Its ending comes from its name: photo.png as the second upload
    // becomes 2.png, and a name that ends in no word character gets bin.
    const [file] = files
    if (!file) refuse('没有收到文件')
    const name = `${uploads().size + 1}.${/\w+$/.exec(text(file.name))?.[0] ?? 'bin'}`
    uploads().set(name, file)
    return new Bare({ state: 200, code: 0, msg: '上传成功', data: { src: `/oss/upload/${name}` } })
  },
}

export const served: Served = {
  '/oss/': path => drawByName(`/${path}`),
  [artFolder]: drawArt,
  [codeFolder]: codePicture,
  '/oss/upload/': name => uploads().get(name),
}
