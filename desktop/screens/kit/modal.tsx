import { X } from 'lucide-react';
import type { ComponentProps, ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { useBusyHands } from './busy-hands';
import { classes } from './classes';
import { Dialog, DialogBody, DialogContent, DialogHeader, DialogTitle } from './dialog';
import { IconButton } from './icon-button';

type ModalProps = {
  title: ReactNode;
  onClose: () => void;
  children: ReactNode;
  wide?: boolean;
  // As tall as the window allows, whatever it holds.
  fixed?: boolean;
  // Nobody has asked for it: the hands that it meets are busy with something else.
  opensByItself?: boolean;
  className?: string;
};

export function Modal({ layered = false, ...modal }: ModalProps & { layered?: boolean }) {
  return layered ? <LayeredModal {...modal} /> : <PlainModal {...modal} />;
}

export const PlainModal = (modal: ModalProps) => <ModalBox {...modal} />;

// Opens over another dialog, and stands out from it.
export const LayeredModal = ({ className, ...modal }: ModalProps) => (
  <ModalBox {...modal} className={classes('[--surface:var(--raised)]', className)} />
);

function ModalBox({ title, onClose, children, wide, fixed, opensByItself = false, className }: ModalProps) {
  const { t } = useTranslation();
  const takeFocus = useBusyHands(opensByItself);
  return (
    <Dialog open onOpenChange={() => onClose()}>
      <DialogContent
        showCloseButton={false}
        onOpenAutoFocus={(event) => {
          takeFocus(event);
          // A dialog below has kept the focus from it.
          const field = (event.currentTarget as HTMLElement).querySelector<HTMLElement>('[data-autofocus]');
          if (!opensByItself) field?.focus({ preventScroll: true });
        }}
        className={classes(wide && 'w-180', fixed && 'h-[min(88dvh,920px)]', className)}
      >
        <DialogHeader>
          <DialogTitle>{title}</DialogTitle>
        </DialogHeader>
        <DialogBody>{children}</DialogBody>
        {/* Last, so that the Tab key begins with what the dialog is about. */}
        <IconButton
          label={t('common.close')}
          size="icon"
          onClick={() => onClose()}
          className="absolute top-2 right-2"
        >
          <X />
        </IconButton>
      </DialogContent>
    </Dialog>
  );
}

// The buttons that end a modal's body. They stay in sight while it scrolls.
export function ActionRow({ className, ...row }: ComponentProps<'div'>) {
  return (
    <div
      className={classes(
        'sticky -bottom-4.5 z-10 -mx-5 mt-auto -mb-4.5 flex justify-end gap-2.5 border-t bg-(--surface) px-5 py-3.5',
        className,
      )}
      {...row}
    />
  );
}
