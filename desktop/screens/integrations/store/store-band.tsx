import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import { storeControlCapabilities } from '@shared/records/integrations/store-controls';
import type { ReactNode } from 'react';
import { StorePanel } from './store-panel';
import type { Presses } from './use-store';

type StoreBandProps = {
  account: PlatformAccountDto;
  presses: Presses;
  ownerOnly: boolean;
  children: ReactNode;
};

// The part of a brand's card that acts on the platform at once: its store, where the platform lets the restaurant run it, and
// the tools that every brand has.
export function StoreBand({ account, presses, ownerOnly, children }: StoreBandProps) {
  const can = storeControlCapabilities(account.platform);
  if (!can || !account.hasCredentials) {
    return <div className="flex flex-wrap gap-2 border-t bg-wash px-4 py-2 xl:py-3">{children}</div>;
  }
  return (
    <StorePanel
      account={account}
      can={can}
      presses={presses}
      disabled={ownerOnly || !account.active}
      extra={children}
    />
  );
}
