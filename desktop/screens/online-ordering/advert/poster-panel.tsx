/*
 * Edits the texts of a poster beside a live preview, and saves the poster in print size. Texts
 * live in this panel's state and go to the device's storage at each change, so there is no draft
 * and no save bar. Name, number and payload come from the restaurant's data. Preview and download
 * go through the same `paint` and differ just in scale.
 */
import { qrPayload } from '@core/online-ordering/advert-draft';
import { POSTER_SIZE, type PosterKind } from '@core/online-ordering/poster-layout';
import { displayPhone } from '@screens/base/format';
import { useRestaurantName } from '@screens/base/restaurant-name';
import type { ShowToast } from '@screens/base/show-toast';
import { Card, CardTitle } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { Switch } from '@screens/kit/switch';
import { TextArea } from '@screens/kit/text-area';
import { TextInput } from '@screens/kit/text-input';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { paintPoster } from './paint-poster';
import { CARD, PictureCard } from './picture-card';
import {
  HEADLINE_MAX,
  loadPosterTexts,
  type PosterTexts,
  SUBLINE_MAX,
  savePosterTexts,
} from './poster-texts';
import { useDrawing } from './use-drawing';
import { useSavePicture } from './use-save-picture';

/**
 * In CSS pixels, and apart from `POSTER_SIZE`, which is the size for print. The scale follows from
 * the width alone, so each height here has to keep to its poster's proportions.
 */
const PREVIEW = { brochure: { width: 420, height: 596 }, banner: { width: 420, height: 420 } };
/**
 * Picture pixels for each CSS pixel, to keep the preview sharp on dense screens.
 */
const PREVIEW_DENSITY = 2;
/**
 * How long typing must rest before the preview is painted again; each new key starts the wait
 * over.
 */
const REPAINT_MS = 250;

type PosterPanelProps = { kind: PosterKind; settings: RestaurantSettingsDto; showToast: ShowToast };

export function PosterPanel({ kind, settings, showToast }: PosterPanelProps) {
  const { t } = useTranslation();
  const restaurantName = useRestaurantName();
  const { save, isSaving } = useSavePicture(kind, showToast);
  // Read from storage once per mount, with the translated defaults for what isn't stored. Both
  // kinds share one set of texts, so a headline written for the brochure also stands on the
  // banner.
  const [texts, setTexts] = useState(() =>
    loadPosterTexts({
      headline: t('whatsapp.admin.advert.poster.headlineDefault'),
      subline: t('whatsapp.admin.advert.poster.sublineDefault'),
      showPhone: true,
    }),
  );
  const { whatsappNumber } = settings;
  const payload = qrPayload(settings);
  // Everything on the poster that can change, apart from the code. The phone needs both the switch
  // and a number; without a number the switch is disabled but keeps its stored choice.
  const content = {
    restaurantName: restaurantName ?? '',
    headline: texts.headline,
    subline: texts.subline,
    steps: t('whatsapp.admin.advert.poster.steps'),
    pill: t('whatsapp.admin.advert.poster.pill'),
    phone: texts.showPhone && whatsappNumber ? displayPhone(whatsappNumber) : null,
  };
  const frame = PREVIEW[kind];
  // The preview is 420 × 2 = 840 pixels wide. A poster 1680 wide would thus be painted at 840 /
  // 1680 = 0.5.
  const scale = (frame.width * PREVIEW_DENSITY) / POSTER_SIZE[kind].width;
  // The empty payload is there for the type: without a payload the key is null and nothing is
  // drawn, and the card with the save button isn't shown. A download paints the texts as they are
  // at the click and doesn't wait for the preview.
  const paint = (at: number) => paintPoster(kind, content, payload ?? '', at);
  // `content` is a new object at each render, so it is compared as a string: the same texts give
  // the same key and no new painting. Whatever `paint` comes to depend on must go in here too, or
  // the preview will not follow it.
  const key = payload && JSON.stringify([kind, content, payload]);
  // While a new picture is awaited the last one stays, so the preview doesn't flicker as staff
  // type.
  const { picture } = useDrawing(key, () => paint(scale), REPAINT_MS);

  // Takes some of the fields and stores the whole set, since `savePosterTexts` replaces what was
  // there.
  function change(changes: Partial<PosterTexts>) {
    const next = { ...texts, ...changes };
    setTexts(next);
    savePosterTexts(next);
  }

  const name = t(`whatsapp.admin.advert.nav.${kind}`);
  const preview = t('whatsapp.admin.advert.poster.preview');
  return (
    <>
      <Card className={CARD}>
        <CardTitle>{t('whatsapp.admin.advert.poster.fields')}</CardTitle>
        <Field
          label={
            <Counted
              label={t('whatsapp.admin.advert.poster.headline')}
              text={texts.headline}
              max={HEADLINE_MAX}
            />
          }
        >
          <TextInput
            maxLength={HEADLINE_MAX}
            value={texts.headline}
            onChange={(headline) => change({ headline })}
          />
        </Field>
        <Field
          label={
            <Counted
              label={t('whatsapp.admin.advert.poster.subline')}
              text={texts.subline}
              max={SUBLINE_MAX}
            />
          }
        >
          <TextArea
            maxLength={SUBLINE_MAX}
            value={texts.subline}
            onChange={(subline) => change({ subline })}
          />
        </Field>
        <Field inline label={t('whatsapp.admin.advert.poster.showPhone')}>
          <Switch
            checked={texts.showPhone}
            disabled={!whatsappNumber}
            onCheckedChange={(showPhone) => change({ showPhone })}
          />
        </Field>
      </Card>
      {payload ? (
        <PictureCard
          title={preview}
          picture={picture}
          alt={t('whatsapp.admin.advert.poster.previewAlt', { name })}
          {...frame}
          button={t(`whatsapp.admin.advert.poster.${kind === 'banner' ? 'downloadBanner' : 'downloadA5'}`)}
          disabled={isSaving}
          onSave={() => save(() => paint(1))}
        />
      ) : (
        <Card className={`${CARD} w-80`}>
          <CardTitle>{preview}</CardTitle>
          <p className="text-sm text-dim">{t('whatsapp.admin.advert.qr.empty')}</p>
        </Card>
      )}
    </>
  );
}

/**
 * Counts as `length` does, in UTF-16 units, which is also how `loadPosterTexts` cuts stored texts.
 * Many an emoji therefore counts as two.
 */
function Counted({ label, text, max }: { label: string; text: string; max: number }) {
  const { t } = useTranslation();
  return (
    <span className="flex justify-between">
      {label}
      <span className="font-normal">
        {t('whatsapp.admin.advert.poster.counter', { used: text.length, max })}
      </span>
    </span>
  );
}
