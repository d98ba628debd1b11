import './no-generated-code';
import { speak } from '@screens/i18n/start';
import { startTheme } from '@screens/theme/theme';
import { createRoot } from 'react-dom/client';
import { startDayClock } from './day-clock';
import { AppScreens } from './root/app-screens';

speak('tr');
startTheme();
startDayClock();

createRoot(document.getElementById('root') as HTMLElement).render(<AppScreens />);
