/*
 * Draws a switch for each screen that staff may be allowed to open, sorted into the groups of a
 * shared list. The settings hook supplies the stored values, the lock and the save function; a row
 * has no state of its own and just reports the turn of its switch. A turn is saved at once,
 * without a button for it.
 */
import { STAFF_SCREEN_GROUPS } from '@screens/base/staff-access/staff-access';
import { Card, CardDescription, CardHeader, CardTitle } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { Field } from '@screens/kit/field';
import { Switch } from '@screens/kit/switch';
import { useSettingsCard } from '@screens/kit/use-settings-card';
import type { StaffScreen } from '@shared/records/settings-blocks/staff-access';
import { useTranslation } from 'react-i18next';

// Which screens staff may open. The owner sees them all.
export function StaffAccessCard({ onError }: { onError: (message: string) => void }) {
  const { t } = useTranslation();
  // A screen missing from staffAccess counts as open, since only a stored false closes it. Each
  // save copies the other entries from the settings handed to its callback, so that turning one
  // screen keeps the rest.
  const { settings, isLocked, save } = useSettingsCard({ ownerOnly: false, onError });
  // A group spans four grid lines: its heading and three screens. A group with a fourth screen
  // would need a larger span, because a subgrid adds no lines of its own.
  return (
    <Card className="gap-0 py-0">
      <CardHeader className="px-4 py-2 xl:px-5">
        <CardTitle>{t('staffAccess.title')}</CardTitle>
        <CardDescription>{t('staffAccess.intro')}</CardDescription>
      </CardHeader>
      {/* Both columns share their lines, so that a hint of two lines moves its neighbour too. */}
      <div className="grid grid-cols-2 gap-x-6 px-4 xl:gap-x-10 xl:px-5">
        {STAFF_SCREEN_GROUPS.map(({ group, screens }) => (
          <section key={group} className="row-span-4 grid grid-rows-subgrid pb-1">
            <h3 className="py-1 text-sm font-semibold text-dim">{t(`staffAccess.groups.${group}`)}</h3>
            {screens.map((screen) => (
              <ScreenRow
                key={screen}
                screen={screen}
                isOpen={settings.staffAccess[screen] !== false}
                disabled={isLocked}
                onTurn={(isOpen) =>
                  save(({ staffAccess }) => ({ staffAccess: { ...staffAccess, [screen]: isOpen } }))
                }
              />
            ))}
          </section>
        ))}
      </div>
    </Card>
  );
}

type ScreenRowProps = {
  screen: StaffScreen;
  isOpen: boolean;
  disabled: boolean;
  onTurn: (isOpen: boolean) => void;
};

function ScreenRow({ screen, isOpen, disabled, onTurn }: ScreenRowProps) {
  const { t } = useTranslation();
  return (
    <Field
      inline
      label={
        <span className={classes('text-base font-semibold', !isOpen && 'text-dim')}>
          {t(`staffAccess.screens.${screen}`)}
        </span>
      }
      hint={t(`staffAccess.hints.${screen}`)}
      className="content-start border-t py-1.25"
    >
      <Switch checked={isOpen} disabled={disabled} onCheckedChange={onTurn} />
    </Field>
  );
}
