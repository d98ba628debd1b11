/*
 * Shows the button that opens the menu copy dialog, and holds whether that is open. The dialog
 * gets the branches and the sorted categories from here, and its success passes through here on
 * the way to the parent.
 */
import { bySortOrder } from '@core/menu/sort-order';
import { useOwnedBranches } from '@screens/base/owned-branches';
import { IconButton } from '@screens/kit/icon-button';
import { hasBranchTools } from '@shared/domain/branches/branches';
import type { MenuSnapshot } from '@shared/domain/menu/menu-snapshot';
import { Share2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { BranchMenuModal } from './branch-menu-modal';

type BranchMenuButtonProps = { menu: MenuSnapshot | null; onApplied: (targetCount: number) => void };

// Only for owners of several restaurants.
export function BranchMenuButton({ menu, onApplied }: BranchMenuButtonProps) {
  const { t } = useTranslation();
  const { branches, reload } = useOwnedBranches();
  const [isOpen, setIsOpen] = useState(false);
  // Should either become null later, an open dialog goes too, but `isOpen` stays true and brings
  // it back with the data.
  if (!menu || !branches) return null;
  return (
    <>
      {hasBranchTools(branches) && (
        <IconButton label={t('branches.menu.open')} withWord onClick={() => setIsOpen(true)}>
          <Share2 />
        </IconButton>
      )}
      {isOpen && (
        <BranchMenuModal
          branches={branches}
          categories={menu.categories.toSorted(bySortOrder)}
          onClose={() => setIsOpen(false)}
          onBranchChanged={reload}
          onApplied={(count) => {
            // Only a finished copy closes it from here; a refused one leaves the dialog open with
            // its error.
            setIsOpen(false);
            onApplied(count);
          }}
        />
      )}
    </>
  );
}
