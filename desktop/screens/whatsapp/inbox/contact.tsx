/*
 * Decides what a contact is called and draws the avatar. The customer's name comes first, then the
 * profile name, the phone and a translated fallback; the avatar stops after the two names and
 * shows an icon, so no initials are made from a number.
 */
import { displayPhone, initialsOf } from '@screens/base/format';
import { digitsOf } from '@shared/domain/text/digits-of';
import type { WhatsAppConversationDto } from '@shared/records/whatsapp/conversations';
import { UserRound } from 'lucide-react';
import { useTranslation } from 'react-i18next';

type Contact = Pick<WhatsAppConversationDto, 'customer' | 'profileName' | 'phoneE164' | 'waId'>;

/**
 * The fallback uses || because a name of blanks trims to an empty string, which ?? would keep.
 */
const nameOf = ({ customer, profileName }: Contact) => customer?.name.trim() || profileName?.trim() || null;

export function phoneOf({ phoneE164, waId }: Contact): string | null {
  if (phoneE164) return displayPhone(phoneE164);
  // The plus is put before the bare digits: '905550000000' is formatted as '+905550000000'.
  return waId ? displayPhone(`+${digitsOf(waId)}`) : null;
}

export function useContactName(contact: Contact): string {
  const { t } = useTranslation();
  return nameOf(contact) ?? phoneOf(contact) ?? t('whatsapp.inbox.unknownContact');
}

export function Avatar({ contact }: { contact: Contact }) {
  const name = nameOf(contact);
  return (
    <span
      aria-hidden
      className="grid size-10 shrink-0 place-items-center rounded-full bg-wash-strong text-sm font-semibold"
    >
      {name ? initialsOf(name) : <UserRound className="text-dim" />}
    </span>
  );
}
