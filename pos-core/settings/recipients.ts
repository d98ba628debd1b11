import { dailyReportEmailSchema } from '@shared/records/reports/daily-reports';

// Addresses as staff separate them; null when they are no good.
export function parseRecipients(text: string): string[] | null {
  const to = [
    ...new Set(
      text
        .toLowerCase()
        .split(/[\s,;]+/)
        .filter(Boolean),
    ),
  ];
  return dailyReportEmailSchema.safeParse({ enabled: false, to, hour: 0 }).success ? to : null;
}
