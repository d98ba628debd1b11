import { digitsOf } from '@shared/domain/text/digits-of';

const GROUPS = /^(\d{1,3})(\d{1,3})?(\d{1,2})?(\d{1,2})?/;

// 500 111 22 33, whether typed with +90, with a 0 or with neither.
export function formatTrMobile(typed: string): string {
  const digits = digitsOf(typed).replace(/^90/, '').replace(/^0/, '');
  const [, ...groups] = GROUPS.exec(digits) ?? [];
  return groups.filter(Boolean).join(' ');
}
