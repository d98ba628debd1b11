/*
 * Draws one button of the launcher's lower row, and the faint empty box that can stand in its
 * place. Both share the same base classes, so they take equal shares of the width.
 */
import { classes } from '@screens/kit/classes';
import { CornerCount } from '@screens/kit/corner-count';
import type { LucideIcon } from 'lucide-react';
import { useTranslation } from 'react-i18next';

/**
 * A change here reaches the button and the empty place alike, which keeps the row even.
 */
const LOOK = 'min-w-0 flex-1 rounded-card border bg-panel px-2.5 max-xl:px-1';

// Where a tile may come.
export const QuickPlace = () => <div className={classes(LOOK, 'opacity-50')} />;

type QuickTileProps = {
  title: string;
  icon: LucideIcon;
  // Closed to whoever is signed in.
  off?: boolean;
  /**
   * Null and an empty text show no badge. The text "0" would show one, so a caller must pass null
   * for nothing.
   */
  count?: string | null;
  // Says the count too.
  name?: string;
  onClick: () => void;
};

/**
 * When `off` is set, the button is disabled, so `onClick` does not fire, and a line under the
 * title says so. Without `name`, screen readers take the button's own text.
 */
export function QuickTile({ title, icon: Icon, off = false, count, name, onClick }: QuickTileProps) {
  const { t } = useTranslation();
  return (
    <button
      type="button"
      disabled={off}
      aria-label={name}
      onClick={onClick}
      className={classes(
        LOOK,
        'flex min-h-17 items-center gap-2 text-left shadow-card transition hover:border-border-strong active:scale-99 disabled:pointer-events-none disabled:opacity-50 max-xl:min-h-16 max-xl:flex-col max-xl:justify-center max-xl:gap-1 max-xl:text-center',
      )}
    >
      <span className="relative flex size-10 shrink-0 items-center justify-center rounded-control bg-wash max-xl:size-6">
        <Icon />
        {count && <CornerCount>{count}</CornerCount>}
      </span>
      <span className="min-w-0 font-semibold max-xl:text-xs max-xl:leading-4">
        {title}
        {off && (
          <span className="block text-xs font-normal text-dim max-xl:leading-4">{t('launcher.tagOff')}</span>
        )}
      </span>
    </button>
  );
}
