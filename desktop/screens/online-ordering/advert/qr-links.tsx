/*
 * Edits the WhatsApp number and short link, and shows the links and QR code that come of them. Two
 * sources run side by side: the inputs and their errors read the draft, while payload, links and
 * code read the settings. An edit thus reaches the code once it is saved and comes back in new
 * settings. Without a payload, a hint stands in place of links and code.
 */
import { type AdvertDraft, advertFieldErrors, chatUrl, qrPayload } from '@core/online-ordering/advert-draft';
import type { ShowToast } from '@screens/base/show-toast';
import { Card, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { CopyButton } from '@screens/kit/copy-button';
import { Field } from '@screens/kit/field';
import { IconButton } from '@screens/kit/icon-button';
import type { DraftTabProps } from '@screens/kit/settings-draft/draft-tab';
import { TextInput } from '@screens/kit/text-input';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { ExternalLink } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { drawQr } from './draw-qr';
import { CARD, PictureCard } from './picture-card';
import { useDrawing } from './use-drawing';
import { useSavePicture } from './use-save-picture';

/**
 * Side of the code on screen, in CSS pixels. It is drawn at twice that, 560, to stay sharp on
 * dense screens.
 */
const QR_VIEW_PX = 280;
/**
 * Side of the saved file in pixels. It is drawn afresh at this size, not enlarged from the
 * preview.
 */
const QR_PNG_PX = 1024;

type QrLinksProps = Pick<DraftTabProps<AdvertDraft>, 'settings' | 'draft' | 'readOnly' | 'showToast'>;

// Fields follow what is typed, links and code only what is saved.
export function QrLinks({ settings, draft: { draft, dirty, update }, readOnly, showToast }: QrLinksProps) {
  // All hooks stand above the early return for a missing draft, because React needs the same hooks
  // in the same order at each render.
  const { t } = useTranslation();
  const payload = qrPayload(settings);
  // The payload is its own key, as nothing else changes the code: typing in the fields draws
  // nothing, a saved change draws once. Null means no drawing, so the empty string never gets
  // encoded. `hasFailed` holds for the present payload alone, so an old failure doesn't show
  // beside a new code.
  const { picture, hasFailed } = useDrawing(payload, () => drawQr(payload ?? '', 2 * QR_VIEW_PX));
  const { save } = useSavePicture('qr', showToast);
  if (!draft) return <p className="text-dim">{t('common.loading')}</p>;
  // Worked out anew from the draft at each render, so an error appears and goes while staff type.
  // The values are translation keys, not texts.
  const errors = advertFieldErrors(draft);
  // Used twice, for the links and for the code, since both hang on the same payload.
  const empty = <p className="text-sm text-dim">{t('whatsapp.admin.advert.qr.empty')}</p>;

  // Both inputs hand `update` a function that changes one field of the known draft and carries the
  // rest over. Being read-only locks the inputs but not copying, opening or downloading. While
  // there are unsaved edits the download button is merely outlined, since the code still shows
  // what was saved before.
  return (
    <>
      <div className="flex flex-col gap-2 xl:gap-4">
        <Card className={CARD}>
          <CardTitle>{t('whatsapp.admin.advert.number.title')}</CardTitle>
          <div className="grid items-start gap-3 xl:grid-cols-2">
            <Field
              label={t('whatsapp.admin.advert.number.label')}
              error={errors.number && <span role="alert">{t(errors.number)}</span>}
            >
              <TextInput
                type="tel"
                autoComplete="off"
                placeholder={t('whatsapp.admin.advert.number.placeholder')}
                disabled={readOnly}
                value={draft.numberText}
                onChange={(numberText) => update((known) => ({ ...known, numberText }))}
              />
            </Field>
            <Field
              label={t('whatsapp.admin.advert.number.deeplink')}
              error={errors.deeplink && <span role="alert">{t(errors.deeplink)}</span>}
            >
              <TextInput
                type="url"
                autoComplete="off"
                spellCheck={false}
                placeholder={t('whatsapp.admin.advert.number.deeplinkPlaceholder')}
                disabled={readOnly}
                value={draft.deeplinkText}
                onChange={(deeplinkText) => update((known) => ({ ...known, deeplinkText }))}
              />
            </Field>
          </div>
        </Card>
        <Card className={CARD}>
          <CardTitle>{t('whatsapp.admin.advert.links.title')}</CardTitle>
          {payload ? <Links settings={settings} showToast={showToast} /> : empty}
        </Card>
      </div>
      {payload ? (
        <PictureCard
          title={t('whatsapp.admin.advert.qr.title')}
          picture={picture}
          alt={t('whatsapp.admin.advert.qr.alt')}
          width={QR_VIEW_PX}
          height={QR_VIEW_PX}
          failure={hasFailed && <p className="text-err">{t('whatsapp.admin.advert.qr.failed')}</p>}
          button={t('whatsapp.admin.advert.qr.download')}
          isQuiet={dirty}
          disabled={false}
          onSave={() => save(() => drawQr(payload, QR_PNG_PX))}
        />
      ) : (
        <Card className={`${CARD} w-80`}>
          <CardTitle>{t('whatsapp.admin.advert.qr.title')}</CardTitle>
          {empty}
        </Card>
      )}
    </>
  );
}

/**
 * Lists the addresses that customers can be sent to, each with buttons to copy and open it. It is
 * shown just when there is a payload, but one of the two links may still be missing.
 */
function Links({ settings, showToast }: { settings: RestaurantSettingsDto; showToast: ShowToast }) {
  const { t } = useTranslation();
  // An entry without an address is left out of the list below. The one equal to the QR payload
  // gets the chip, so the mark follows the choice made in `qrPayload` and needs no rule of its own
  // here. Labels serve as React keys and so must differ.
  const links = [
    { label: t('whatsapp.admin.advert.links.chat'), url: chatUrl(settings) },
    { label: t('whatsapp.admin.advert.links.short'), url: settings.whatsappDeeplink },
  ];
  // Called by the copy button when it is done, with whether it worked; a failure shows in the
  // error style.
  const tell = (isCopied: boolean) =>
    isCopied
      ? showToast(t('whatsapp.admin.advert.links.copied'))
      : showToast(t('whatsapp.admin.advert.links.copyFailed'), 'err');
  // The buttons' aria labels add the link's name, because "copy" and "open" would otherwise sound
  // the same in each row. Opening with `noopener` gives the new page no hold on this window.
  return (
    <ul className="divide-y">
      {links.map(
        ({ label, url }) =>
          url && (
            <li key={label} className="flex items-center gap-1 py-2">
              <div className="min-w-0 flex-1">
                <p className="flex items-center gap-2 text-sm text-dim">
                  {label}
                  {url === qrPayload(settings) && (
                    <Chip tone="info" className="h-5 px-2">
                      {t('whatsapp.admin.advert.links.qrOpens')}
                    </Chip>
                  )}
                </p>
                <code className="block truncate font-[inherit] select-all">{url}</code>
              </div>
              <CopyButton
                text={url}
                label={t('whatsapp.admin.advert.links.copy')}
                aria-label={`${t('whatsapp.admin.advert.links.copy')}: ${label}`}
                onEnd={tell}
              />
              <IconButton
                label={t('whatsapp.admin.advert.links.open')}
                aria-label={`${t('whatsapp.admin.advert.links.open')}: ${label}`}
                onClick={() => window.open(url, '_blank', 'noopener')}
              >
                <ExternalLink />
              </IconButton>
            </li>
          ),
      )}
    </ul>
  );
}
