import { useErrorText } from '@screens/base/error-text';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useIsOwner } from '@screens/base/session';
import type { ShowToast } from '@screens/base/show-toast';
import { useLatest } from '@screens/kit/use-latest';
import { showInWindow } from '@screens/kit/window-toast';
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { createTableService } from './create-table-service';
import type { TableService, TablesHouse } from './table-service';

type Given = Pick<TablesHouse, 'requests' | 'reloadRequests'> & { showToast: ShowToast };

// One for the window: a round that is on its way still arrives when the screen has closed, and the next screen knows of it.
const service = createTableService();

export function useTableService({ requests, reloadRequests, showToast }: Given): TableService {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const house = useLatest<TablesHouse>({
    isOwner: useIsOwner(),
    settings: useRestaurantSettings(),
    requests,
    reloadRequests,
    tell(news, number, table) {
      const text = about(table, t(`tables.${news}`, { number }));
      // By then staff may be on another screen.
      if (news === 'paperWaits') showInWindow(text, 'warn');
      else showToast(text);
    },
    // What goes well at the table on show covers no refusal of another's.
    tellError: (errorKey, table) =>
      (table ? showInWindow : showToast)(about(table, errorText(errorKey)), 'err'),
  });
  useEffect(() => service.open(() => house.current), [house]);
  return service;
}

const about = (table: string | null, text: string) => (table ? `${table}: ${text}` : text);
