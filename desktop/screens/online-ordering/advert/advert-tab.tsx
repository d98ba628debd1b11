/*
 * Switches the advert settings between the QR view and the two posters. The draft and its save bar
 * belong to the QR view alone: a poster panel gets just the settings and the toast function, so
 * edits not yet saved don't reach it. The notice stands above whichever view is chosen.
 */
import type { AdvertDraft } from '@core/online-ordering/advert-draft';
import { Segmented } from '@screens/kit/segmented';
import type { DraftTabProps } from '@screens/kit/settings-draft/draft-tab';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { PosterPanel } from './poster-panel';
import { QrLinks } from './qr-links';

const VIEWS = ['qr', 'brochure', 'banner'] as const;

// What brings customers to the restaurant's chat. What is written stands left, what comes of it right.
export function AdvertTab({ notice, saveBar, ...given }: DraftTabProps<AdvertDraft>) {
  // Both posters use the same panel, keyed by view. Going from brochure to banner therefore mounts
  // a new one, which reads the stored texts again and starts without the other poster's picture.
  const { t } = useTranslation();
  const [view, setView] = useState<(typeof VIEWS)[number]>('qr');
  return (
    <div className="flex min-h-full flex-col gap-2 xl:gap-3">
      {notice}
      <Segmented
        label={t('whatsapp.admin.advert.navLabel')}
        options={VIEWS.map((value) => ({ value, label: t(`whatsapp.admin.advert.nav.${value}`) }))}
        value={view}
        onChange={setView}
        className="w-fit shrink-0"
      />
      <div className="grid items-start gap-2 min-[900px]:grid-cols-[minmax(0,1fr)_auto] xl:gap-4">
        {view === 'qr' ? (
          <QrLinks {...given} />
        ) : (
          <PosterPanel key={view} kind={view} settings={given.settings} showToast={given.showToast} />
        )}
      </div>
      {view === 'qr' && saveBar}
    </div>
  );
}
