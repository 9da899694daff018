const pictureStyle = 'max-width:100%;height:auto;vertical-align:bottom;margin-top:-2px'

/** Makes an introduction that was pasted together elsewhere fit a phone. `RichText` cleans it afterwards. */
export const fitToPhone = (content: string) =>
  content
    .replace(/\sstyle="vertical-align: middle; box-sizing: border-box;"/gi, '')
    .replace(/\sstyle=""/gi, '')
    .replace(/<img(?![^>]*\sstyle=)/gi, '<img style=""')
    .replace(/<img[^>]*?\sstyle=["']/gi, `$&${pictureStyle};`)
    .replaceAll('<section', '<div')
    .replaceAll('/section>', '/div>')
