import type { ProfileTags } from '@/backend/records/common/accounts'

export interface TagGroup {
  title: string
  field: keyof ProfileTags
  options: string[]
  several?: boolean
}

const interests = '运动健身 影视娱乐 休闲生活 奢侈品 美容美业 古玩收藏 烹饪 萌宠 DIY 舞蹈 乐器 摄影'.split(
  ' ',
)

export const tagGroups: TagGroup[] = [
  { title: '口味', field: 'taste', several: true, options: ['酸', '甜', '苦', '辣', '咸'] },
  { title: '兴趣爱好', field: 'interest', several: true, options: interests },
  { title: '收入水平', field: 'incomer', options: ['5000以下', '5000-10000', '10000以上'] },
  { title: '职业', field: 'profession', options: ['无业游民', '上班族', '创业族', '企业家'] },
  {
    title: '学历',
    field: 'educational',
    options: ['初中及以下', '中专', '高中', '大专', '本科', '硕士', '博士'],
  },
  { title: '婚姻', field: 'marriage', options: ['单身', '已婚'] },
  { title: '生育', field: 'bear', options: ['未有小孩', '家有一宝', '家有二宝'] },
]

export const tagText = (value: string) => (value === '中专' ? '中专/中技' : value)

/** What the record holds for a group in which nothing is chosen. */
const none = 'null'

export const chosenIn = (joined = '') => joined.split(',').filter(value => value && value !== none)

/** Returns the group's field after a tap on `value`. */
export function afterTap({ several }: TagGroup, joined: string | undefined, value: string) {
  if (!several) return value
  const chosen = chosenIn(joined)
  return (chosen.includes(value) ? chosen.filter(other => other !== value) : [...chosen, value]).join(',')
}

/** Returns the fields as they are saved; a single choice that was never made has no value. */
export function tagsToSave(tags: ProfileTags) {
  const saved: ProfileTags = {}
  for (const { field, several } of tagGroups)
    saved[field] = several ? chosenIn(tags[field]).join(',') || none : tags[field]
  return saved
}
