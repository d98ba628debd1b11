/*
 * A question mark button opens and closes a panel of three translated paragraphs, and the open
 * state lives in this component alone, closed at first.
 */
import { Button } from '@screens/kit/button';
import { useId, useState } from 'react';
import { useTranslation } from 'react-i18next';

// What colours, times and lines on the map mean.
export function MapLegend() {
  const { t } = useTranslation();
  const [isShown, setIsShown] = useState(false);
  // Ties the button's aria-controls to the panel, and stays unique when several legends are on one
  // screen.
  const id = useId();
  const title = t('dispatch.map.legendTitle');
  // The fragment adds no box of its own, so the absolute panel hangs from the nearest positioned
  // ancestor.
  return (
    <>
      <Button
        variant="ghost"
        size="icon-sm"
        aria-label={title}
        title={title}
        aria-expanded={isShown}
        aria-controls={id}
        onClick={() => setIsShown(!isShown)}
        className="border bg-panel shadow-card"
      >
        ?
      </Button>
      {isShown && (
        <div
          id={id}
          className="absolute top-full left-0 z-1 mt-2 flex w-100 flex-col gap-2 rounded-card border bg-panel p-3 text-sm shadow-float"
        >
          <p>{t('dispatch.map.pinLegend')}</p>
          <p>{t('dispatch.map.etaLegend')}</p>
          <p>{t('dispatch.map.routeLegend')}</p>
        </div>
      )}
    </>
  );
}
