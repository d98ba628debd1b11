import { X } from 'lucide-react';
import { type ReactNode, useEffect, useId } from 'react';
import { createPortal } from 'react-dom';
import { useTranslation } from 'react-i18next';
import { classes } from './classes';
import { DialogBody } from './dialog';
import { IconButton } from './icon-button';
import { useCountedDialog } from './open-dialogs';
import { Scrim } from './scrim';

type SheetProps = { title: string; onClose: () => void; children: ReactNode };

export function BottomSheet(sheet: SheetProps) {
  return (
    <Sheet {...sheet} className="inset-x-0 bottom-0 max-h-[80dvh] animate-rise rounded-t-dialog border-t" />
  );
}

export function SideSheet(sheet: SheetProps) {
  return <Sheet {...sheet} className="inset-y-0 right-0 w-95 max-w-[90vw] animate-slide-in border-l" />;
}

function Sheet({ title, onClose, children, className }: SheetProps & { className: string }) {
  const titleId = useId();
  useCountedDialog(true);
  useEscape(onClose);
  return createPortal(
    <Scrim onPress={onClose} className="z-30 animate-fade-in">
      <div
        role="dialog"
        aria-modal
        aria-labelledby={titleId}
        className={classes('absolute flex flex-col border-glass-border bg-panel shadow-dialog', className)}
      >
        <div className="flex min-h-15 shrink-0 items-center justify-between gap-2 border-b pr-2 pl-5">
          <h2 id={titleId} className="text-lg font-semibold">
            {title}
          </h2>
          <SheetClose onClose={onClose} />
        </div>
        <DialogBody>{children}</DialogBody>
      </div>
    </Scrim>,
    document.body,
  );
}

export function SheetClose({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation();
  return (
    <IconButton label={t('common.close')} size="icon" onClick={() => onClose()}>
      <X />
    </IconButton>
  );
}

// Whatever lies above the sheet has already claimed the key.
function useEscape(onEscape: () => void) {
  useEffect(() => {
    function hear(event: KeyboardEvent) {
      if (event.key === 'Escape' && !event.defaultPrevented) onEscape();
    }
    window.addEventListener('keydown', hear);
    return () => window.removeEventListener('keydown', hear);
  }, [onEscape]);
}
