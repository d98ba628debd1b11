/*
 * Renders a difference in kurus: a dim dash at 0, the error colour below it (-500), the warning
 * colour above it (500). Fact sets a label against its value on one line.
 */
import { signedMoney } from '@core/money/money-texts';
import { classes } from '@screens/kit/classes';
import type { ReactNode } from 'react';

// Only what needs a second look has colour.
export const Difference = ({ kurus }: { kurus: number }) =>
  kurus === 0 ? (
    <span className="text-dim">—</span>
  ) : (
    <span className={classes('font-semibold whitespace-nowrap', kurus < 0 ? 'text-err' : 'text-warn')}>
      {signedMoney(kurus)}
    </span>
  );

export const Fact = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className="flex items-baseline justify-between gap-3 text-sm">
    <span className="text-dim">{label}</span>
    <span className="whitespace-nowrap">{children}</span>
  </div>
);
