import type { CustomerContactDto } from '@shared/records/winback/customer-contacts';
import { perRestaurant } from '../core/per-restaurant';

// Who was written to, and who wants no messages; the newest word of a customer counts.
export const contacts = perRestaurant((): CustomerContactDto[] => []);
