/*
 * Runs one save from drawing to toast. The caller says how to draw, the hook adds the file name
 * and tells staff how it went.
 */
import { type AdvertKind, pngFileName } from '@core/png-file-names';
import { useRestaurantName } from '@screens/base/restaurant-name';
import { useRunOnce } from '@screens/base/run-once';
import { savePng } from '@screens/base/save-png';
import type { ShowToast } from '@screens/base/show-toast';
import { useTranslation } from 'react-i18next';

// Draws a picture in its full size and saves it where staff choose.
export function useSavePicture(kind: AdvertKind, showToast: ShowToast) {
  const { t } = useTranslation();
  const restaurantName = useRestaurantName();
  const { run, isBusy } = useRunOnce();

  const save = (draw: () => Promise<HTMLCanvasElement>) =>
    run('save', async () => {
      // A failed drawing and a failed save end as the same outcome, so both lead to the one error
      // toast.
      const outcome = await draw()
        .then((canvas) => savePng(canvas, pngFileName(kind, restaurantName)))
        .catch(() => ({ kind: 'failed' as const }));
      // An outcome that is neither saved nor failed passes without a word.
      if (outcome.kind === 'saved') showToast(t('whatsapp.admin.advert.saved', { file: outcome.file }));
      if (outcome.kind === 'failed') showToast(t('whatsapp.admin.advert.saveFailed'), 'err');
    });

  return { save, isSaving: isBusy('save') };
}
