/**
 * Turkish labels for staff paid by the day or the month.
 */
export const payType = {
  DAILY: 'Yevmiyeli',
  MONTHLY: 'Maaşlı',
};
