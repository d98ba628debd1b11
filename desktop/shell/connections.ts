import dns from 'node:dns';
import net from 'node:net';
import tls from 'node:tls';

// Node.js gives each address 250 ms, in which nothing connects over a slow line.
const ATTEMPT_MS = 4_000;

// Node.js has them since 22.19 and 24.5.
type Certificates = {
  getCACertificates?(of: 'default' | 'system'): string[];
  setDefaultCACertificates?(certificates: string[]): void;
};

// For all that this process connects to from now on.
export function prepareConnections(platform = process.platform, certificates = tls as Certificates) {
  net.setDefaultAutoSelectFamilyAttemptTimeout(ATTEMPT_MS);
  // An IPv6 address that leads nowhere would cost that time whenever it came first.
  dns.setDefaultResultOrder('ipv4first');
  if (platform === 'win32') trustAsWindowsDoes(certificates);
}

// Antivirus programs that read https along put their own certificate there.
function trustAsWindowsDoes({ getCACertificates, setDefaultCACertificates }: Certificates) {
  if (!getCACertificates || !setDefaultCACertificates) return;
  try {
    setDefaultCACertificates([...getCACertificates('default'), ...getCACertificates('system')]);
  } catch (error) {
    console.warn("[shell] Windows' certificates can't be used", error);
  }
}
