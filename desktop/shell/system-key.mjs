// Runs as a process of its own, see string-encryption.ts. Prints the key that the system's key store holds for us.
import { randomBytes } from 'node:crypto';
import { Entry } from '@napi-rs/keyring';

// On Linux the library would also take the kernel's keyring, which forgets the key at every restart.
const entry = new Entry('Tarlemo Pos', 'string-encryption', { linux: { store: 'secret-service' } });

let key = entry.getSecret();
if (key === null) {
  key = randomBytes(32);
  entry.setSecret(key);
}
process.stdout.write(Buffer.from(key).toString('hex'));
