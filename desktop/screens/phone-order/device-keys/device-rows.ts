import { callerIdDeviceDtoSchema } from '@shared/domain/calls/caller-id-devices';
import * as z from 'zod';

// A key that can't be read is no key less: nobody would think of revoking it.
export const deviceRows = z.array(callerIdDeviceDtoSchema);
