import { staffUserDtoSchema } from '@shared/records/accounts/staff-users';
import * as z from 'zod';

// Every change answers the whole list.
export const staffUsers = z.array(staffUserDtoSchema);
