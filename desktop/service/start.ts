import { type Handlers, members } from '@bridge/contract';
import type { ShellWindow } from '@shell/shell';
import { createWindow } from './app/main-window';
import type { World } from './world';

// Every channel has its handler before the window exists. One whose subject isn't built yet fails, and says so in the log.
function handlersOf(world: World): Handlers {
  const channels = Object.values(members)
    .flatMap((names) => Object.entries(names))
    .filter(([name]) => !/^on[A-Z]/.test(name))
    .map(([, channel]) => channel);
  const notBuilt = Object.fromEntries(
    channels.map((channel) => [
      channel,
      () => {
        throw new Error('not built yet');
      },
    ]),
  ) as unknown as Handlers;
  return { ...notBuilt, 'app:quit': () => world.shell.quit() };
}

export function start(world: World) {
  const { shell } = world;
  let mainWindow: ShellWindow | null = null;
  const openWindow = () => {
    const window = createWindow(world, {
      note() {},
      log: (context, error) => console.error(`[main] ${context}`, error),
    });
    window.on('closed', () => {
      mainWindow = null;
    });
    mainWindow = window;
  };

  shell.on('second-instance', () => mainWindow?.show());
  shell.on('all-windows-closed', () => shell.quit());
  shell.on('activate', () => mainWindow ?? openWindow());
  shell.answerCalls(handlersOf(world));
  openWindow();
}
