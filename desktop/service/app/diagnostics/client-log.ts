const CLIENT_LOG_TIMEOUT_MS = 5000;

export type ClientLogEntry = { kind: 'start' | 'error'; context: string; message: string };

export type ClientLogConfig = {
  // The build's own cloud, never one that staff typed. A build without one reports nothing there.
  cloudAddress: string | null;
  // Hears of errors only.
  crashReportsAddress: string | null;
  version: string;
  platform: string;
  // Whose data this computer holds.
  restaurantId: () => string | null;
};

// Nothing waits for a report, and one that fails is lost: the cloud may be what's wrong.
export async function sendClientLog(config: ClientLogConfig, entry: ClientLogEntry): Promise<void> {
  const { cloudAddress, crashReportsAddress, version, platform } = config;
  const restaurantId = readRestaurantId(config);
  const body = JSON.stringify({
    app: 'desktop',
    version,
    platform,
    ...entry,
    ...(restaurantId !== null && { restaurantId }),
  });
  await Promise.all([
    cloudAddress !== null && post(`${cloudAddress}/public/client-logs`, body),
    crashReportsAddress !== null && entry.kind === 'error' && post(crashReportsAddress, body),
  ]);
}

function readRestaurantId({ restaurantId }: ClientLogConfig): string | null {
  try {
    return restaurantId();
  } catch {
    // At quit the database is closed already.
    return null;
  }
}

async function post(url: string, body: string): Promise<void> {
  const headers = { 'Content-Type': 'application/json' };
  const signal = AbortSignal.timeout(CLIENT_LOG_TIMEOUT_MS);
  await fetch(url, { method: 'POST', headers, body, signal }).catch(() => {});
}
