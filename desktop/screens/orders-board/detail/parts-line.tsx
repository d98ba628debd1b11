import { formatMoney } from '@screens/base/format';
import { Fragment } from 'react';

// "İndirim −₺50,00", and nothing for an amount of zero.
export const moneyPart = (label: string, sign: '+' | '−', kurus: number) =>
  kurus > 0 ? `${label} ${sign}${formatMoney(kurus)}` : null;

// Lines break between the parts, never between a sign and its amount.
export const PartsLine = ({ parts }: { parts: readonly (string | null)[] }) =>
  parts
    .filter((part) => part !== null)
    .map((part, index) => (
      <Fragment key={part}>
        {index > 0 && ' · '}
        <span className="inline-block">{part}</span>
      </Fragment>
    ));
