import { DAILY_REPORT_MAX_RECIPIENTS, dailyReportEmailSchema } from '@shared/records/reports/daily-reports';

// Addresses as staff separate them; null when they are no good. The cloud may keep some in `stored` that can't be typed anew.
export function parseRecipients(text: string, stored: readonly string[]): string[] | null {
  const words = text
    .toLowerCase()
    .split(/[\s,;]+/)
    .filter(Boolean);
  const to = [...new Set(words.map((word) => stored.find((each) => each.toLowerCase() === word) ?? word))];
  const typed = to.filter((address) => !stored.includes(address));
  const isGood = dailyReportEmailSchema.safeParse({ enabled: false, to: typed, hour: 0 }).success;
  return isGood && to.length <= DAILY_REPORT_MAX_RECIPIENTS ? to : null;
}
