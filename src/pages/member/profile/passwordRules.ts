/**
 * Checks the form for a new password before anything is sent. Fields are judged one by one, but
 * the repetition is compared with the new password, and the old one is wanted only where a
 * password exists.
 */
type PasswordForm = Record<'oldPwd' | 'pwd' | 'newPwd' | 'phone' | 'verCode', string>

function newPasswordComplaint(pwd: string) {
  if (!pwd) return '请输入新密码'
  return pwd.length < 5 || pwd.length > 16 ? '密码由5位到16位数字、大小写字母、特殊符号组成' : ''
}

function repetitionComplaint({ pwd, newPwd }: PasswordForm) {
  if (!newPwd) return '请输入新密码'
  return newPwd === pwd ? '' : '密码前后不一致'
}

/** Returns what is wrong with each field, or the empty text. */
export const passwordComplaints = (form: PasswordForm, hasPassword: boolean): PasswordForm => ({
  oldPwd: hasPassword && !form.oldPwd ? '请输入旧密码' : '',
  pwd: newPasswordComplaint(form.pwd),
  newPwd: repetitionComplaint(form),
  phone: form.phone ? '' : '请输入手机号',
  verCode: form.verCode ? '' : '请输入验证码',
})
