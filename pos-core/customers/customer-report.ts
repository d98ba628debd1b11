import type { CustomerReportRow } from '@shared/records/reports/people-reports';

const WARN_DAYS = 30;
const ALERT_DAYS = 90;
const DAYS_PER_YEAR = 365;

type Silence = { unit: 'days' | 'months' | 'years'; count: number; tone: 'neutral' | 'warn' | 'err' };

// How long a customer hasn't ordered.
export function silenceOf(days: number): Silence {
  const whole = Math.max(0, Math.trunc(days));
  const tone = days >= ALERT_DAYS ? 'err' : days >= WARN_DAYS ? 'warn' : 'neutral';
  if (whole >= DAYS_PER_YEAR) return { unit: 'years', count: Math.floor(whole / DAYS_PER_YEAR), tone };
  if (whole >= WARN_DAYS) return { unit: 'months', count: Math.floor(whole / WARN_DAYS), tone };
  return { unit: 'days', count: whole, tone };
}

// Nothing but an id is left of an erased customer; its beginning tells one from the other.
export function reportedCustomer({ customerId, name }: Pick<CustomerReportRow, 'customerId' | 'name'>) {
  const known = name?.trim();
  return known
    ? { isErased: false as const, name: known }
    : { isErased: true as const, shortId: customerId.split('-', 1)[0]!.toUpperCase() };
}
