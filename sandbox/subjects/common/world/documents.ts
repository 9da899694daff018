/*
 * Serves the user agreement and the privacy policy as complete HTML pages, built on request from
 * plain titles, openings and sections. Paths under the /documents/ prefix go to readDocument,
 * which looks the text up and wraps it in one shared style.
 */
import type { Served } from '../../../core'

const company = 'Orvessa'

const documents = new Map([
  [
    '/media/User-Service-Agreement.html',
    {
      title: `${company} 用户服务协议`,
      opening: `欢迎使用 ${company} 门店应用。请在使用前阅读本协议；登录即表示您同意以下内容。`,
      sections: {
        服务内容: `本应用供 ${company} 的签约门店使用，用于进货、出入库、顾客服务和经营数据查询。部分功能只对特定类型的门店开放。`,
        账号与安全:
          '账号由门店指定的人员使用，请妥善保管密码和短信验证码，不要转借他人。发现账号被盗用时，请立即修改密码并联系我们。',
        订单与付款:
          '提交订单前请核对商品、数量和收货地址。订单金额以确认页显示为准，从您选择的账户余额中扣除。已发货的订单不能取消，可申请售后。',
        使用规范:
          '请如实填写店铺资料和申请材料，依法销售酒类商品，不向未成年人售酒，不利用本应用从事违法活动。',
        责任说明:
          '我们会尽力保持服务稳定。因系统维护、网络故障或不可抗力造成的中断，我们会尽快恢复并提前或及时告知。',
        终止与变更:
          '您可随时在个人中心注销账号。协议内容如有重要变更，我们会在应用内通知；继续使用即表示接受变更。',
      },
    },
  ],
  [
    '/media/Privacy-Agreement.html',
    {
      title: `${company} 隐私政策`,
      opening: '我们只收集提供服务所需的信息，并说明用在哪里、保存多久，以及您可以如何管理。',
      sections: {
        我们收集的信息:
          '手机号、昵称和头像，用于登录和显示；店铺资料、收货地址和订单，用于配送和售后；设备型号和应用版本，用于排查故障。',
        手机权限:
          '相机用于扫码和拍照，相册用于选择和保存图片，位置用于选择收货地址和查找附近门店。您可以拒绝，其他功能不受影响。',
        信息的共享:
          '我们只向完成配送、支付和短信发送所必需的服务方提供相应信息，不出售您的个人信息。法律另有要求的除外。',
        保存与保护:
          '信息保存在中国境内，传输时加密。账号注销后，我们会删除个人信息，依法须保留的交易记录除外。',
        您的权利:
          '您可以在个人资料中查看和更正信息，在个人中心注销账号，也可以联系客服了解我们保存了哪些信息。',
        政策更新: '本政策更新后，我们会在应用内提示。涉及收集范围或用途的变更，将重新征得您的同意。',
      },
    },
  ],
])

const style = `body{max-width:42rem;margin:0 auto;padding:24px 20px 48px;color:#251d1d;font:16px/1.8 system-ui,sans-serif}
h1{font-size:22px;line-height:1.4}h2{margin:28px 0 4px;font-size:17px;color:#9b1c35}p{margin:0}`

/** The documents that the chain publishes, by their path below the document server's root. */
function readDocument(path: string) {
  const found = documents.get(path)
  if (!found) return undefined
  // Numbers come from the order of the keys, so headings are written without one. A heading made
  // only of digits would jump to the front, because integer-like object keys are listed first.
  const sections = Object.entries(found.sections).map(
    ([heading, body], index) => `<h2>${index + 1}. ${heading}</h2><p>${body}</p>`,
  )
  // The texts go in as written, so a less-than sign or an ampersand in them must be given as an
  // HTML entity.
  return `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${found.title}</title><style>${style}</style><h1>${found.title}</h1><p>${found.opening}</p>${sections.join('')}</html>`
}

/**
 * The slash is put back to match the keys: media/Privacy-Agreement.html is looked up as
 * /media/Privacy-Agreement.html.
 */
export const served: Served = { '/documents/': path => readDocument(`/${path}`) }
