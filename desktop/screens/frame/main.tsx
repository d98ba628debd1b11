import './no-generated-code';
import '@screens/i18n/start';
import { startTheme } from '@screens/theme/theme';
import { migrateLegacyStorageKeys } from '@shared/domain/screens/storage-keys';
import { createRoot } from 'react-dom/client';
import { startDayClock } from './day-clock';
import { deviceStorage } from './device-storage';
import { AppScreens } from './root/app-screens';

migrateLegacyStorageKeys(deviceStorage());
startTheme();
startDayClock();

createRoot(document.getElementById('root') as HTMLElement).render(<AppScreens />);
