/*
 * Stacks the general cards. The server address is edited through the shared form, and its card is
 * left out when the page's document yields a locked address.
 */
import { lockedServerUrl } from '@screens/base/locked-server-url';
import { BusinessDayCard } from '../cards/business-day-card';
import { DailyReportEmailCard } from '../cards/daily-report-card';
import { HomeModulesCard, ReferencesCard } from '../cards/switch-cards';
import { RestaurantProfileCard } from '../profile/restaurant-profile-card';
import { ServerCard } from '../server-card';
import type { SettingsTabProps } from './tab-props';

export function GeneralTab({ form, onChange, profile, ownerOnly, showError }: SettingsTabProps) {
  // The same restriction and error callback for the four cards that take nothing else.
  const inputs = { ownerOnly, onError: showError };
  return (
    <>
      <HomeModulesCard {...inputs} />
      <RestaurantProfileCard profile={profile} ownerOnly={ownerOnly} />
      {!lockedServerUrl(document) && (
        <ServerCard serverUrl={form.serverUrl} onChange={(serverUrl) => onChange({ serverUrl })} />
      )}
      <BusinessDayCard {...inputs} />
      <DailyReportEmailCard {...inputs} />
      <ReferencesCard {...inputs} />
    </>
  );
}
