/** Returns true if a label such as 合同金额 or 单价 stands for an amount of money. */
export const isAmountLabel = (label: string) =>
  /(额|价|价格|价值|费|款|金|造价)(\/.*)?(\(.*\))?$/.test(label)
