import './no-generated-code';
import { startDayClock } from '@screens/base/day-clock';
import { startTexts } from '@screens/i18n/first-screen';
import { noticeSlowDrawing } from '@screens/theme/slow-drawing';
import { startTheme } from '@screens/theme/theme';
import { flushSync } from 'react-dom';
import { createRoot } from 'react-dom/client';
import { keepKeyboardPlace } from './presses/keyboard-place';
import { ignoreSlippedPresses } from './presses/slipped-presses';
import { pressWithTwoHands } from './presses/two-hands';
import { AppScreens } from './root/app-screens';

startTexts();
startTheme();
startDayClock();
pressWithTwoHands();
ignoreSlippedPresses();
keepKeyboardPlace();

const root = createRoot(document.getElementById('root') as HTMLElement);
// At once: who is signed in is known by now, and an empty first picture would only delay the next.
flushSync(() => root.render(<AppScreens />));
noticeSlowDrawing();
