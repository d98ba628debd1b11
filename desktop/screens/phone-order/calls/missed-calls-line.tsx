/*
 * Draws one strip with a removable chip for each call it is given, in the order of the array.
 * Pressing a chip's text goes through reopenCall, which puts the call back into the shared deck at
 * once and renews it if a fresh read succeeds. The close control only dismisses the call in that
 * deck. The strip keeps no state of its own, so a chip goes when the parent passes a list without
 * it.
 */
import { callerPhoneText } from '@screens/base/format';
import { RemovableChip } from '@screens/kit/removable-chip';
import { wheelSideways } from '@screens/kit/wheel-sideways';
import type { IncomingCallPush } from '@shared/domain/calls/calls';
import { PhoneMissed } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { reopenCall } from './reopen-call';
import { callDeck } from './use-call-deck';

// Below the screens, where it covers nothing that staff work with: whom nobody has called back yet.
export function MissedCallsLine({ calls }: { calls: readonly IncomingCallPush[] }) {
  const { t } = useTranslation();
  // Has to stay below the hook, since React needs the same hooks in each render. With no calls
  // neither the height nor the border of the strip is left on screen.
  if (calls.length === 0) return null;
  // An empty name falls back just as a missing one does, because of `||`. The phone text uses
  // `??`, so there only null or undefined gives way to the masked wording.
  return (
    <section
      aria-label={t('callPopup.waitingCalls')}
      aria-live="polite"
      onWheel={wheelSideways}
      className="flex h-11 shrink-0 items-center gap-2 overflow-x-auto border-t px-2 text-sm [scrollbar-width:none] xl:px-4 print:hidden"
    >
      <span className="flex shrink-0 items-center gap-2 font-semibold">
        <PhoneMissed aria-hidden className="text-err" />
        {t('callPopup.missedCall')}
      </span>
      {calls.map((call) => (
        <RemovableChip
          key={call.id}
          removeLabel={t('common.close')}
          onRemove={() => callDeck.dismissMissed(call.id)}
        >
          <button
            type="button"
            title={t('callPopup.openCall')}
            onClick={() => reopenCall(call)}
            className="relative after:absolute after:-inset-y-3 after:right-0 after:-left-3"
          >
            <span className="font-semibold">{call.customer?.name || t('callPopup.unknownCaller')}</span>{' '}
            <span className="text-dim">{callerPhoneText(call.phone) ?? t('callPopup.maskedNumber')}</span>
          </button>
        </RemovableChip>
      ))}
    </section>
  );
}
