/*
 * Draws the tab bar of the dispatch views and chooses its tabs by role: three for the owner, one
 * for everybody else. A picked tab is only reported through `onSelectTab`; the parent decides what
 * is shown and passes it back as `active`.
 */
import { useIsOwner } from '@screens/base/session';
import type { ScreenProps } from '@screens/base/views/screen-props';
import type { DispatchTab } from '@screens/base/views/view';
import { BarTabs } from '@screens/kit/top-bar/bar-tabs';
import { useTranslation } from 'react-i18next';

/**
 * Listed in the order of the bar.
 */
const OWNER_TABS: readonly DispatchTab[] = ['dispatch', 'performance', 'track'];
const STAFF_TABS: readonly DispatchTab[] = ['dispatch'];

type DispatchTabsProps = ScreenProps['dispatch'] & { active: DispatchTab };

// What the three views of dispatch have in common. How couriers do is the owner's matter.
export function DispatchTabs({ active, onSelectTab }: DispatchTabsProps) {
  const { t } = useTranslation();
  const tabs = useIsOwner() ? OWNER_TABS : STAFF_TABS;
  return (
    <BarTabs
      tabs={tabs.map((tab) => ({ value: tab, label: t(`dispatch.tabs.${tab}`) }))}
      value={active}
      onChange={onSelectTab}
    />
  );
}
