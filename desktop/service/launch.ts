import { pinnedUserDataDir } from './app/data-folder';
import { Diagnostics } from './app/diagnostics/diagnostics';
import type { World } from './world';

// Only what is needed to hold the lock and start the browser is loaded so far; the service follows while it starts.
export async function launch(world: World): Promise<void> {
  const { shell, packaged } = world;
  const { appDataFolder, dataFolder } = shell;
  shell.dataFolder = pinnedUserDataDir({ packaged, appDataFolder, current: dataFolder }) ?? dataFolder;
  const diagnostics = new Diagnostics(world);
  diagnostics.followFailures();
  let isEnding = false;
  shell.once('quit', () => {
    isEnding = true;
  });

  try {
    const devtoolsPort = process.env.DAZAZEDERE_DEVTOOLS_PORT || process.env.MORVAK_DEVTOOLS_PORT;
    if (!(await shell.claimInstance({ devtoolsPort }))) return shell.quit();
    const [{ start }] = await Promise.all([import('./start'), shell.prepare()]);
    // What begins after the quit would never be ended, and the next start would report a crash.
    if (!isEnding) start(world, diagnostics);
  } catch (error) {
    await failStartup(world, diagnostics, error);
  }
}

async function failStartup({ shell }: World, diagnostics: Diagnostics, error: unknown): Promise<void> {
  const entry = diagnostics.log('startup', error);
  const text = `${entry.slice(0, 600)}\nAyrıntı: ${shell.dataFolder}`;
  await shell.showError('Tarlemo Pos açılamadı', text);
  shell.exit(1);
}
