import { settingsTargetScreen } from '@screens/base/staff-access/staff-access';
import { useStaffAccess } from '@screens/base/staff-access/use-staff-access';
import type { ScreenProps } from '@screens/base/views/screen-props';
import type { HubTarget } from '@screens/base/views/view';
import { LaunchTile } from '@screens/kit/launch-tile';
import { Bar, BarTitle } from '@screens/kit/top-bar/bar';
import { SubBarStart } from '@screens/kit/top-bar/sub-bar-start';
import { Settings } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { SETTINGS_HUB_TILES } from './hub-tiles';
import { SiteNavExit } from './site-nav-exit';
import { UpdateTile } from './update-tile';

// The way to everything that the restaurant sets up.
export default function SettingsHub({ onBack, onOpen, onLogout }: ScreenProps['settingsHub']) {
  const { t } = useTranslation();
  const { canOpen } = useStaffAccess();

  function isOpen(target: HubTarget) {
    const screen = settingsTargetScreen(target);
    return !screen || canOpen(screen);
  }

  function tagOf({ key, target }: (typeof SETTINGS_HUB_TILES)[number]) {
    if (!target) return t('settingsHub.soon');
    return isOpen(target) ? t(`settingsHub.tag.${key}`) : t('launcher.tagOff');
  }

  return (
    <div className="flex h-full min-h-0 flex-col">
      <Bar>
        <SubBarStart onBack={onBack} />
        <BarTitle>{t('settingsHub.title')}</BarTitle>
        <SiteNavExit onLogout={onLogout} />
        <HereYouAre />
      </Bar>
      {/* Each tile has room for a name of two lines, so that all icons stand at the same height. */}
      <main className="grid min-h-0 flex-1 auto-rows-fr grid-cols-4 gap-4 p-4 max-xl:gap-2 max-xl:p-2 max-xl:*:*:last:min-h-16">
        {SETTINGS_HUB_TILES.map((tile) => (
          <LaunchTile
            key={tile.key}
            tag={tagOf(tile)}
            title={t(`settingsHub.${tile.key}`)}
            icon={tile.icon}
            disabled={!tile.target || !isOpen(tile.target)}
            onClick={() => tile.target && onOpen(tile.target)}
          />
        ))}
        <UpdateTile />
      </main>
    </div>
  );
}

// Where the button lies that led here: a second press of it must not sign anybody out.
const HereYouAre = () => (
  <span className="grid size-9.5 shrink-0 place-items-center">
    <Settings aria-hidden />
  </span>
);
