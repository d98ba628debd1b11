/*
 * Lists what is known of the fiscal device as pairs of label and value. A paired device decides
 * the status chip and adds its terminal, mode, section and pairing time; without one, `available`
 * chooses between the ready and the waiting text. The section text divides the tax rate by 100, as
 * it is stored in hundredths of a percent: 1000 shows as %10.
 */
import { formatDayTime } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import type { FiscalSection, FiscalStateDto } from '@shared/records/fiscal/fiscal-register';
import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

// "1 · Yiyecek · %10"
export const sectionText = ({ sectionNo, name, taxPercent }: FiscalSection) =>
  `${sectionNo} · ${name} · %${taxPercent / 100}`;

export function DeviceFacts({ available, device }: FiscalStateDto) {
  const { t, i18n } = useTranslation();
  return (
    <dl className="grid grid-cols-[auto_minmax(0,1fr)] gap-x-8 gap-y-2.5">
      <Fact label={t('fiscal.device')}>{t('fiscal.deviceName')}</Fact>
      <Fact label={t('fiscal.statusLabel')}>
        {device ? (
          <Chip tone="ok">{t('fiscal.statusPaired')}</Chip>
        ) : (
          <Chip tone={available ? 'neutral' : 'warn'}>
            {t(available ? 'fiscal.statusReady' : 'fiscal.statusWaiting')}
          </Chip>
        )}
      </Fact>
      {device && (
        <>
          <Fact label={t('fiscal.terminal')}>{device.terminalId}</Fact>
          <Fact label={t('fiscal.mode')}>
            {t(device.mode === 1 ? 'fiscal.modeInstant' : 'fiscal.modeList')}
          </Fact>
          <Fact label={t('fiscal.section')}>{sectionText({ ...device, name: device.sectionName })}</Fact>
          <Fact label={t('fiscal.pairedAt')}>{formatDayTime(device.pairedAt, i18n.language)}</Fact>
        </>
      )}
    </dl>
  );
}

/**
 * Returns a fragment and no wrapper, so that label and value become direct children of the list
 * and fall into its two grid columns.
 */
const Fact = ({ label, children }: { label: string; children: ReactNode }) => (
  <>
    <dt className="text-dim">{label}</dt>
    <dd className="font-medium">{children}</dd>
  </>
);
