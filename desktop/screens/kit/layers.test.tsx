/*
 * Checks how dialogs, sheets and popovers behave over one another: which of them hears Escape or a
 * press outside, and where the keyboard focus goes as they open, close or disable a button. Small
 * components hold the state that a screen would, and a layer goes away when its `onClose` changes
 * that state. Layers do part of their work in timers, which are fake here, so a test has to settle
 * after a change before it looks at the focus. `draw`, `press` and `pressEscape` do so themselves;
 * after a bare `rerender` or `fireEvent` the test does it where it matters.
 */
import '@screens/i18n/start';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { Activity, Fragment, type ReactNode, useState } from 'react';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Button } from './button';
import { ConfirmModal } from './confirm-modal';
import { Dialog, DialogContent, DialogTitle } from './dialog';
import { Modal } from './modal';
import { isDialogOpen } from './open-dialogs';
import { Popover, PopoverContent, PopoverTrigger } from './popover';
import { Row, Rows } from './rows';
import { BottomSheet } from './sheet';
import { SuggestInput } from './suggest-input';
import { TextInput } from './text-input';

beforeEach(() => {
  vi.useFakeTimers();
});
// Unmounts while the timers are still fake, so nothing that a closing layer schedules runs into
// the next test.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

// radix-ui listens for presses and gives the focus back a moment later.
const settle = () => act(async () => vi.runAllTimers());

async function draw(page: ReactNode) {
  const view = render(page);
  await settle();
  return view;
}

/**
 * Sends the key from where the focus is, as a keyboard does, so it also shows whether the right
 * layer is reached from there.
 */
async function pressEscape() {
  fireEvent.keyDown(document.activeElement ?? document.body, { key: 'Escape' });
  await settle();
}

// As browsers do: a claimed pointer press is not followed by one of the mouse.
async function press(element: Element) {
  if (fireEvent.pointerDown(element, { button: 0 })) fireEvent.mouseDown(element, { button: 0 });
  fireEvent.pointerUp(element);
  fireEvent.click(element);
  await settle();
}

/**
 * In document order, and looked up anew at each call, so a scrim that has gone is never pressed.
 */
const scrims = () => [...document.querySelectorAll('[data-scrim]')];

const LAYERS = {
  sheet: (onClose: () => void) => (
    <BottomSheet title="Kuyruk" onClose={onClose}>
      …
    </BottomSheet>
  ),
  modal: (onClose: () => void) => (
    <Modal title="Sipariş" onClose={onClose}>
      …
    </Modal>
  ),
  // `onOpenChange` tells whether the layer is open, which `onClose` ignores: drawn open, it can
  // only ask to be closed.
  dialog: (onClose: () => void) => (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogTitle>Kampanya</DialogTitle>
      </DialogContent>
    </Dialog>
  ),
  // Drawn as `pending`, yet expected to close like the others, by Escape as well as by a press
  // outside.
  confirmation: (onClose: () => void) => (
    <ConfirmModal
      title="Silinsin mi?"
      message="Adres silinecek."
      confirmLabel="Sil"
      pending
      layered
      onClose={onClose}
      onConfirm={() => {}}
    />
  ),
  popover: (onClose: () => void) => (
    <Popover open onOpenChange={onClose}>
      <PopoverTrigger />
      <PopoverContent aria-label="Biçim" />
    </Popover>
  ),
};

type LayerName = keyof typeof LAYERS;

/**
 * Names a layer to the test before taking it out. One that asked twice would stand in the test's
 * list twice and fail the comparison.
 */
function Stack({ names, onClose }: { names: readonly LayerName[]; onClose: (name: LayerName) => void }) {
  const [closed, setClosed] = useState<readonly LayerName[]>([]);
  function close(name: LayerName) {
    onClose(name);
    setClosed([...closed, name]);
  }
  // The key is the layer's name, so the lower layer stays mounted when the upper one leaves.
  return names
    .filter((name) => !closed.includes(name))
    .map((name) => <Fragment key={name}>{LAYERS[name](() => close(name))}</Fragment>);
}

test.each<[LayerName, LayerName]>([
  ['sheet', 'modal'],
  ['sheet', 'popover'],
  ['modal', 'confirmation'],
  ['dialog', 'confirmation'],
  ['modal', 'popover'],
])('over a %s, a %s alone hears Escape and presses outside', async (lower, upper) => {
  // Each way of closing starts with a new stack and an empty list.
  for (const ask of [pressEscape, () => press(scrims().at(-1) as Element)]) {
    const closed: LayerName[] = [];
    const onClose = (name: LayerName) => closed.push(name);
    // The lower layer is drawn and settled alone first, so the upper one really opens over a layer
    // that is already at work.
    const { rerender } = await draw(<Stack names={[lower]} onClose={onClose} />);
    rerender(<Stack names={[lower, upper]} onClose={onClose} />);
    await settle();

    // For a modal over a sheet, the first go must give `['modal']` and the second `['modal',
    // 'sheet']`: the sheet hears nothing while it is covered, and hears again once it is not.
    await ask();
    expect(closed).toEqual([upper]);
    await ask();
    expect(closed).toEqual([upper, lower]);
    cleanup();
  }
});

test('a press that begins inside a box and ends on the scrim leaves it open', async () => {
  const onClose = vi.fn();
  await draw(
    <Modal title="Ayarlar" onClose={onClose}>
      <p>Yazıcı</p>
    </Modal>,
  );

  fireEvent.pointerDown(screen.getByText('Yazıcı'));
  fireEvent.mouseDown(screen.getByText('Yazıcı'));
  const scrim = scrims()[0] as Element;
  fireEvent.pointerUp(scrim);
  fireEvent.mouseUp(scrim);
  // When a press begins and ends on different elements, browsers send its click to an ancestor of
  // both. So the click alone can't tell where the press began.
  fireEvent.click(document.body);
  await settle();
  expect(onClose).not.toHaveBeenCalled();
});

test.each([
  ['modal', Modal],
  ['sheet', BottomSheet],
])('a press beside a %s in which something was typed leaves it open', async (_, Layer) => {
  const onClose = vi.fn();
  // The inner dialog is a child of the outer layer in React's tree, so React would pass its input
  // events on to the outer one, wherever its elements stand.
  const layers = (isAsking: boolean) => (
    <Layer title="Rezervasyon" onClose={onClose}>
      <input aria-label="Not" />
      {isAsking && (
        <Modal layered title="İptal" onClose={() => {}}>
          <input aria-label="Neden" />
        </Modal>
      )}
    </Layer>
  );
  const { rerender } = await draw(layers(false));
  // Kept from when there is one layer only, so it is surely the outer one's.
  const scrim = scrims()[0]!;
  rerender(layers(true));
  await settle();
  fireEvent.input(screen.getByLabelText('Neden'));
  rerender(layers(false));
  fireEvent.mouseDown(scrim);
  // What was typed in the inner dialog doesn't count for the outer layer, so this press still asks
  // to close. `onClose` is a bare mock, so the layer stays for the steps below.
  expect(onClose).toHaveBeenCalledOnce();

  fireEvent.input(screen.getByLabelText('Not'));
  fireEvent.mouseDown(scrim);
  // Still the one call from before: now the layer's own field has been typed in.
  expect(onClose).toHaveBeenCalledOnce();
  // Escape is pressed on purpose and closes even then.
  await pressEscape();
  expect(onClose).toHaveBeenCalledTimes(2);
});

test('a field with its suggestions open closes those, not its dialog', async () => {
  const onClose = vi.fn();
  // The attributes alone say that suggestions are open; no list with that id is drawn.
  await draw(
    <Modal title="Adres" onClose={onClose}>
      <input role="combobox" aria-expanded aria-controls="streets" />
    </Modal>,
  );
  screen.getByRole('combobox').focus();
  await pressEscape();
  expect(onClose).not.toHaveBeenCalled();
});

/**
 * Nothing sets `isSending` back, so the button that was just pressed stays disabled while the
 * dialog is open.
 */
function OrderScreen() {
  const [asks, setAsks] = useState(false);
  const [isSending, setIsSending] = useState(false);
  return (
    <>
      <Button onClick={() => setAsks(true)}>İptal</Button>
      {asks && (
        <Modal title="Emin misiniz?" onClose={() => setAsks(false)}>
          <Button disabled={isSending} onClick={() => setIsSending(true)}>
            Gönder
          </Button>
        </Modal>
      )}
    </>
  );
}

test('the focus enters the box, survives a button that gets disabled, and comes back at the end', async () => {
  await draw(<OrderScreen />);
  const opener = screen.getByText('İptal');
  // `fireEvent.click` doesn't move the focus as a real press may, so the test puts it there first.
  opener.focus();
  fireEvent.click(opener);
  await settle();
  const box = screen.getByRole('dialog', { name: 'Emin misiniz?' });
  expect(document.activeElement).toBe(box);

  const send = screen.getByText('Gönder');
  send.focus();
  fireEvent.click(send);
  await settle();
  // The disabled button can't go on holding the keyboard, so the box takes it. Otherwise Escape
  // below would start outside the dialog.
  expect(document.activeElement).toBe(box);

  await pressEscape();
  expect(document.activeElement).toBe(opener);
});

function Tools() {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Button onClick={() => setIsOpen(true)}>Kuyruk</Button>
      {isOpen && (
        <BottomSheet title="Kuyruk" onClose={() => setIsOpen(false)}>
          …
        </BottomSheet>
      )}
    </>
  );
}

test('Tab goes on in a sheet instead of behind it, and comes back at the end', async () => {
  await draw(<Tools />);
  const opener = screen.getByText('Kuyruk');
  opener.focus();
  await press(opener);
  // Opening a sheet leaves the focus on its opener, unlike the modal above. The first Tab then
  // takes it in.
  expect(document.activeElement).toBe(opener);
  fireEvent.keyDown(opener, { key: 'Tab' });
  expect(document.activeElement).toBe(screen.getByRole('dialog', { name: 'Kuyruk' }));
  await pressEscape();
  expect(document.activeElement).toBe(opener);
});

/**
 * Closing the dialog takes its row away, and with it both the dialog and the button that it was
 * opened from.
 */
function Orders() {
  const [orders, setOrders] = useState(['Selin', 'Okan']);
  const [leaving, setLeaving] = useState<string | null>(null);
  return (
    <Rows label="Siparişler" columns="grid-cols-2">
      {orders.map((name) => (
        <Row key={name}>
          {name}
          <Button onClick={() => setLeaving(name)}>{name} gitsin</Button>
          {leaving === name && (
            <Modal title="Emin misiniz?" onClose={() => setOrders(orders.filter((each) => each !== name))}>
              …
            </Modal>
          )}
        </Row>
      ))}
    </Rows>
  );
}

test('a dialog over another one begins in its field', async () => {
  const close = () => {};
  // The field stands after a button, so giving the focus to the first element that can have it
  // would not pass.
  const dialogs = (isAnswering: boolean) => (
    <Modal title="Yorumlar" onClose={close}>
      <button type="button">Cevapla</button>
      {isAnswering && (
        <Modal layered title="Cevap" onClose={close}>
          <button type="button">Hazır cevap</button>
          <TextInput autoFocus aria-label="Cevap" value="" onChange={close} />
        </Modal>
      )}
    </Modal>
  );
  const { rerender } = await draw(dialogs(false));
  screen.getByRole('button', { name: 'Cevapla' }).focus();
  rerender(dialogs(true));
  await settle();
  expect(document.activeElement).toBe(screen.getByRole('textbox', { name: 'Cevap' }));
});

test('after a dialog that took its row from the list, the keyboard goes on with the next one', async () => {
  await draw(<Orders />);
  screen.getByText('Selin gitsin').focus();
  await press(screen.getByText('Selin gitsin'));
  await pressEscape();
  // The text has to match as a whole, so this finds Okan's row and not the button `Okan gitsin`.
  // The row itself gets the focus.
  expect(document.activeElement).toBe(screen.getByText('Okan').closest('li'));
});

const BOXES = {
  modal: (button: ReactNode) => (
    <Modal title="Şube" onClose={() => {}}>
      {button}
    </Modal>
  ),
  popover: (button: ReactNode) => (
    <Popover open>
      <PopoverTrigger />
      <PopoverContent aria-label="Şube">{button}</PopoverContent>
    </Popover>
  ),
};

test.each(['modal', 'popover'] as const)(
  'in a %s, a button that was disabled for a while has the focus again',
  async (name) => {
    // The tree is the same both times, so the button keeps its element and just its `disabled`
    // changes.
    const page = (isBusy: boolean) => BOXES[name](<Button disabled={isBusy}>Geç</Button>);
    const { rerender } = await draw(page(false));
    screen.getByText('Geç').focus();
    rerender(page(true));
    await settle();
    expect(document.activeElement).toBe(screen.getByRole('dialog', { name: 'Şube' }));
    rerender(page(false));
    await settle();
    expect(document.activeElement).toBe(screen.getByText('Geç'));
  },
);

test('a call that came while an address was typed has the keyboard once hands pause', async () => {
  // The list is empty at first, so the call can come before the suggestions do.
  const page = (isRinging: boolean, streets: readonly string[]) => (
    <>
      <SuggestInput
        aria-label="Adres"
        value="Kara"
        onChange={() => {}}
        suggestions={streets}
        listLabel="Sokaklar"
        keyOf={(street) => street}
        onPick={() => {}}
      >
        {(street) => street}
      </SuggestInput>
      {isRinging && (
        <Modal opensByItself title="Gelen Arama" onClose={() => {}}>
          …
        </Modal>
      )}
    </>
  );
  const { rerender } = await draw(page(false, []));
  screen.getByRole('combobox').focus();
  // Not settled on purpose: what the call has scheduled is still waiting when the list opens over
  // it.
  rerender(page(true, []));
  // The answer for what was typed opens its list above the call.
  rerender(page(true, ['Karanfil Sokak']));
  // Throws unless the list is open; without it, the test would pass through a simpler case.
  screen.getByRole('listbox');
  await settle();
  // The list has closed.
  await settle();
  expect(document.activeElement).toBe(screen.getByRole('dialog', { name: 'Gelen Arama' }));
});

// Each layer is opened by a button of the one before, and takes its place.
function Phones() {
  // One state for three layers: opening the next takes the one before away in the same render,
  // together with the button that was pressed in it.
  const [open, setOpen] = useState<'list' | 'name' | 'key' | null>(null);
  const close = () => setOpen(null);
  return (
    <>
      <Popover open={open === 'list'} onOpenChange={(isOpen) => setOpen(isOpen ? 'list' : null)}>
        <PopoverTrigger>Telefonlar</PopoverTrigger>
        <PopoverContent>
          <Button onClick={() => setOpen('name')}>Ekle</Button>
        </PopoverContent>
      </Popover>
      {open === 'name' && (
        <Modal title="Adı" onClose={close}>
          <Button onClick={() => setOpen('key')}>Devam</Button>
        </Modal>
      )}
      {open === 'key' && (
        <Modal title="Anahtarı" onClose={close}>
          …
        </Modal>
      )}
    </>
  );
}

test('after layers that took each other’s place, the focus is where it all began', async () => {
  await draw(<Phones />);
  for (const name of ['Telefonlar', 'Ekle', 'Devam']) {
    screen.getByText(name).focus();
    await press(screen.getByText(name));
  }
  expect(document.activeElement).toBe(screen.getByRole('dialog', { name: 'Anahtarı' }));
  await pressEscape();
  // `Ekle` and `Devam` went with their layers, so the focus has to go back past both to the
  // trigger, which is still drawn.
  expect(document.activeElement).toBe(screen.getByText('Telefonlar'));
});

test('shortcuts of the window rest while a dialog is open, but not for one that waits hidden', async () => {
  const parked = (mode: 'visible' | 'hidden') => (
    <Activity mode={mode}>
      <Modal title="Seçenekler" onClose={() => {}}>
        …
      </Modal>
    </Activity>
  );
  const { rerender } = await draw(parked('visible'));
  expect(isDialogOpen()).toBe(true);
  // A hidden `Activity` keeps the state of its children but undoes their effects. The dialog is
  // thus still mounted, though it must no longer count as open.
  rerender(parked('hidden'));
  expect(isDialogOpen()).toBe(false);
});
