import type { World } from './world';

// Only what is needed to hold the lock and start the browser is loaded so far; the service follows while it starts.
export async function launch(world: World) {
  const devtoolsPort = process.env.DAZAZEDERE_DEVTOOLS_PORT || process.env.MORVAK_DEVTOOLS_PORT;
  if (!(await world.shell.claimInstance({ devtoolsPort }))) return world.shell.quit();
  const [{ start }] = await Promise.all([import('./start'), world.shell.openSecrets()]);
  start(world);
}
