const env = import.meta.env

export const appraisalStandard: string =
  env.VITE_APPRAISAL_STANDARD ??
  '依据T/ZGSC]XH1-2021《陈年白酒收藏鉴定技术规程》团体标准和T/ZGSCIXH1-2019《陈年白酒收藏评价指标体系》团体标准组织专家对送检样品进行外观防伪鉴定备案评级工作。'

/** The company whose forensic office keeps the records' data. */
export const appraisalCompany: string = env.VITE_APPRAISAL_COMPANY ?? '江岸标准技术有限公司'
