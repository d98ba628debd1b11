/*
 * English texts for the daily Z report e-mail.
 */
import type { dailyReportEmail as turkish } from '../../tr/settings/dailyReportEmail';

/**
 * The limit of three recipients is written in both `to` and `invalid`.
 */
export const dailyReportEmail: typeof turkish = {
  title: 'End-of-Day E-mail',
  enabled: 'Send the Z report by e-mail every day',
  to: 'Recipients (up to 3, separated by commas)',
  hour: 'Sent at',
  invalid: 'Enter up to 3 valid email addresses.',
};
