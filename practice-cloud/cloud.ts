import { openAccounts } from './accounts';
import { openCloudServer } from './cloud-server';

// A small cloud that keeps real state, in memory. Each area is a file with its routes and its state; it gets the server and
// the areas that it builds on, and tests read and change its state through what it returns.
export async function startCloud(port = 0) {
  const server = openCloudServer();
  const { app, faults, feed, sessions, cutOff } = server;
  const accounts = openAccounts(server);

  const address = await app.listen({ host: '127.0.0.1', port });
  return {
    address,
    faults,
    feed,
    sessions,
    cutOff,
    accounts,
    async close() {
      await feed.close();
      await app.close();
    },
  };
}

export type Cloud = Awaited<ReturnType<typeof startCloud>>;
