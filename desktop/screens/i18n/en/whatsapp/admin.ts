/*
 * Gathers the English texts of the WhatsApp management screen into one object; the nested sections
 * other than `bar` come from sibling files. The Turkish import is a type and is erased at compile
 * time, so it only fixes the shape: a key missing here fails to compile.
 */
import type { admin as turkish } from '../../tr/whatsapp/admin';
import { advert } from './admin/advert';
import { bulk } from './admin/bulk';
import { discounts } from './admin/discounts';
import { hours } from './admin/hours';
import { link } from './admin/link';
import { messages } from './admin/messages';
import { open } from './admin/open';
import { overview } from './admin/overview';
import { page } from './admin/page';
import { save } from './admin/save';
import { tabs } from './admin/tabs';
import { winback } from './admin/winback';
import { zones } from './admin/zones';

/**
 * A property name is a step in the key path, so renaming one moves the texts below it.
 */
export const admin: typeof turkish = {
  ownerOnly: 'Only the owner can change this.',
  saveFailed: 'Could not save the setting.',
  advert,
  bar: {
    createLink: 'Create link',
  },
  bulk,
  discounts,
  hours,
  link,
  messages,
  open,
  overview,
  page,
  save,
  tabs,
  winback,
  zones,
};
