/*
 * Launches the service with the real world's parts, except for those that the practice network
 * replaces.
 */
import { launch } from '@service/launch';
import { realWorld } from '@service/world';
import { practiceNetwork } from './practice-network';

await launch({
  ...realWorld({
    appDataFolder: process.env.PRACTICE_FOLDER as string,
    browserFlags: ['--host-resolver-rules=MAP * ~NOTFOUND, EXCLUDE 127.0.0.1'],
  }),
  ...practiceNetwork,
});
