/*
 * Opens each kind of overlay in the kit from a row of buttons. Overlays keeps the name of the open
 * one in a single state value, and closing sets it back to null. Most overlays are mounted only
 * while their name matches, whereas Dialog stays in the tree and is steered by its open prop.
 * CancelOrder adds a second layer with its own confirmation, and Menu is reused to show a popover
 * in the page, in a modal and in a sheet.
 */
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import {
  Dialog,
  DialogBody,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
} from '@screens/kit/dialog';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import { Popover, PopoverContent, PopoverTrigger } from '@screens/kit/popover';
import { ReasonModal } from '@screens/kit/reason-modal';
import { BottomSheet, SideSheet } from '@screens/kit/sheet';
import { Table } from '@screens/kit/table';
import { TextArea } from '@screens/kit/text-area';
import { Toast } from '@screens/kit/toast';
import { Toolbar } from '@screens/kit/toolbar';
import { useToast } from '@screens/kit/use-toast';
import { useState } from 'react';

/**
 * Drives both the buttons and the type of the open state. A new entry gets its button by itself
 * but opens nothing until Overlays has a branch for its name. Object.entries widens the keys to
 * string, hence the cast in the click handler.
 */
const OPENERS = {
  modal: 'Modal',
  wide: 'Geniş, sabit',
  widest: 'En geniş',
  confirm: 'Onay',
  reason: 'Neden',
  dialog: 'Dialog',
  bottom: 'Alt panel',
  side: 'Yan panel',
};

/**
 * The index starts at 0, so the names run from SALON-1 to SALON-24. They are used as row keys and
 * must stay distinct.
 */
const TABLES = Array.from({ length: 24 }, (_, index) => `SALON-${index + 1}`);

/**
 * Nothing is stored or sent: confirming, submitting and cancelling all end in the same close.
 */
export function Overlays() {
  // One value instead of a flag for each overlay, so two of them can't be open at once from here.
  // Null means that none is.
  const [open, setOpen] = useState<keyof typeof OPENERS | null>(null);
  // The three buttons differ in the second argument of showToast: none for the success message,
  // 'warn' and 'err' for the others. The Toast element has to be rendered with the returned toast
  // for a message to appear.
  const { toast, showToast } = useToast();
  // Ignores its arguments, so it fits each callback it is passed to. For Dialog's onOpenChange
  // this means that any reported change closes it; opening happens only through the button that
  // sets the state.
  const close = () => setOpen(null);
  return (
    <>
      <Toolbar>
        {Object.entries(OPENERS).map(([name, label]) => (
          <Button
            key={name}
            variant="outline"
            size="sm"
            onClick={() => setOpen(name as keyof typeof OPENERS)}
          >
            {label}
          </Button>
        ))}
        <Menu />
      </Toolbar>
      <Toolbar>
        <Button variant="outline" size="sm" onClick={() => showToast('Sipariş #126 alındı ve yazdırıldı')}>
          Başarılı bildirim
        </Button>
        <Button variant="outline" size="sm" onClick={() => showToast('Yazıcıda kâğıt azaldı', 'warn')}>
          Uyarı
        </Button>
        <Button variant="outline" size="sm" onClick={() => showToast('Yazdırılamadı', 'err')}>
          Hata
        </Button>
      </Toolbar>
      <Toast toast={toast} />

      {open === 'modal' && <CancelOrder onClose={close} />}
      {open === 'wide' && (
        <Modal title="QR Kodları" onClose={close} wide fixed>
          <Form onSubmit={close}>
            <Hint>Yazdırılacak masalar</Hint>
            <Table>
              <tbody>
                {TABLES.map((name) => (
                  <tr key={name}>
                    <td>{name}</td>
                    <td className="text-right">4 kişilik</td>
                  </tr>
                ))}
              </tbody>
            </Table>
            <ActionRow>
              <CancelButton onClick={close} />
              <SubmitButton>Yazdır</SubmitButton>
            </ActionRow>
          </Form>
        </Modal>
      )}
      {open === 'widest' && (
        <Modal
          title={
            <span className="flex items-center gap-3">
              <span className="grid size-9.5 place-items-center rounded-full bg-wash-strong">S</span>
              Selin Ak
            </span>
          }
          onClose={close}
          fixed
          className="w-260"
        >
          <Paragraphs count={3} />
        </Modal>
      )}
      {open === 'confirm' && (
        <ConfirmModal
          title="Uygulama kapatılsın mı?"
          message="3 gönderilmemiş kayıt var. Yine de kapatılsın mı?"
          confirmLabel="Kapat"
          onClose={close}
          onConfirm={close}
        />
      )}
      {open === 'reason' && (
        <ReasonModal
          title="Sipariş #124 reddedilsin mi?"
          label="Ret nedeni"
          confirmLabel="Siparişi Reddet"
          isBusy={false}
          onConfirm={close}
          onClose={close}
        />
      )}
      <Dialog open={open === 'dialog'} onOpenChange={close}>
        <DialogContent>
          <DialogHeader>
            <DialogTitle>Yeni kampanya</DialogTitle>
            <DialogDescription>Son 60 günde sipariş vermeyen müşteriler</DialogDescription>
          </DialogHeader>
          <DialogBody>
            <Paragraphs count={3} />
          </DialogBody>
          <DialogFooter showCloseButton>
            <Button onClick={close}>Gönder</Button>
          </DialogFooter>
        </DialogContent>
      </Dialog>
      {open === 'bottom' && (
        <BottomSheet title="Yazdırma Kuyruğu" onClose={close}>
          <Paragraphs count={4} />
          <Menu />
        </BottomSheet>
      )}
      {open === 'side' && (
        <SideSheet title="Menü" onClose={close}>
          <Paragraphs count={4} />
        </SideSheet>
      )}
    </>
  );
}

/**
 * Shows a modal on top of a modal. Declining the inner confirmation clears only asks and returns
 * to this one with the reason intact. Confirming calls onClose, which makes Overlays unmount both.
 * Since this component is mounted anew at each opening, its state starts afresh every time.
 */
function CancelOrder({ onClose }: { onClose: () => void }) {
  // Required: the destructive button is disabled while this is an empty string. The test is plain
  // truthiness, so a single space counts as a reason.
  const [reason, setReason] = useState('Müşteri vazgeçti');
  // True while the inner confirmation is up. The destructive button only sets this flag, so the
  // cancelling itself always takes a second click.
  const [asks, setAsks] = useState(false);
  // Rendered inside this Modal, so that a message can be seen while the modal covers the page. The
  // "Bekle" button triggers it and leaves the modal open.
  const { toast, showToast } = useToast();
  return (
    <Modal title="Sipariş #124 iptal" onClose={onClose}>
      <Field label="İptal nedeni (zorunlu)">
        <TextArea value={reason} onChange={setReason} />
      </Field>
      <Menu />
      <ActionRow>
        <Button variant="ghost" onClick={() => showToast('Henüz iptal edilmedi', 'warn')}>
          Bekle
        </Button>
        <Button variant="destructive" disabled={!reason} onClick={() => setAsks(true)}>
          Siparişi İptal Et
        </Button>
      </ActionRow>
      <Toast toast={toast} />
      {asks && (
        <ConfirmModal
          title="Emin misiniz?"
          message="Sipariş geri getirilemez."
          confirmLabel="İptal Et"
          danger
          layered
          onClose={() => setAsks(false)}
          onConfirm={onClose}
        />
      )}
    </Modal>
  );
}

/**
 * Opens and closes without any state in this file, as the Popover gets no open prop. With asChild
 * the Button itself becomes the trigger instead of being nested in another button. The entries
 * carry no click handler and are there for their looks.
 */
function Menu() {
  return (
    <Popover>
      <PopoverTrigger asChild>
        <Button variant="outline" size="sm">
          Dışa Aktar
        </Button>
      </PopoverTrigger>
      <PopoverContent align="start" aria-label="Dışa aktarma biçimi" className="flex w-44 flex-col">
        {['CSV', 'Excel (.xlsx)', 'PDF'].map((kind) => (
          <Button key={kind} variant="ghost" size="sm" className="justify-start text-ink">
            {kind}
          </Button>
        ))}
      </PopoverContent>
    </Popover>
  );
}

/**
 * Filler text of a chosen length. The leading number makes each line unique, so the text can be
 * its own key: a count of 3 gives lines starting with 1., 2. and 3., and 0 renders nothing.
 */
const Paragraphs = ({ count }: { count: number }) =>
  Array.from({ length: count }, (_, index) => `${index + 1}. Osmanağa Mah. Söğütlüçeşme Cad. No 12`).map(
    (text) => <p key={text}>{text}</p>,
  );
