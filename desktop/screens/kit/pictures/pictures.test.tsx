/*
 * Checks the path of a chosen picture: the limits on the file, the upload, the button inside a
 * form, and the size after shrinking. The upload runs against a fake bridge that answers from a
 * queue, and the button test holds its upload open by hand, so no network is used. The two tables
 * call plain functions and render nothing.
 */
import { cloud, fakeBridge } from '@screens/base/bridge.fake';
import { MEDIA_MAX_BYTES } from '@shared/records/printing/media';
import { act, cleanup, fireEvent, render, screen } from '@testing-library/react';
import { afterEach, expect, test, vi } from 'vitest';
import { Form, SubmitButton } from '../form';
import { scaledSize } from './downscale-image-file';
import { PictureButton } from './picture-button';
import { checkImageFile, uploadImage } from './upload-image';

afterEach(cleanup);

// Exactly MEDIA_MAX_BYTES still passes, and one byte more does not.
test.each([
  { type: 'image/png', size: MEDIA_MAX_BYTES, problem: null },
  { type: 'image/png', size: MEDIA_MAX_BYTES + 1, problem: 'media.too_large' },
  { type: 'image/webp', size: 0, problem: 'media.empty' },
  { type: 'image/gif', size: 10, problem: 'media.unsupported_type' },
])('$type of $size bytes: $problem', ({ type, size, problem }) => {
  expect(checkImageFile({ type, size })).toBe(problem);
});

test('a picture goes to the cloud byte by byte, and only its address counts as an answer', async () => {
  // 0 and 255 are no readable text, so reading the file as text on the way would change them.
  const file = new File([new Uint8Array([0, 255, 137, 80])], 'logo.png', { type: 'image/png' });
  const sent: unknown[] = [];
  // Used up in order: the second answer has status 200 but no url, so it fails the schema and ends
  // as an error.
  const answers = [{ url: 'https://cdn.example.com/1' }, {}];
  fakeBridge({
    'api:request': cloud({
      'POST /media': (body) => {
        sent.push(body);
        return { ok: true, status: 200, body: answers.shift() };
      },
    }),
  });
  expect(await uploadImage('logo', file)).toEqual({ ok: true, url: 'https://cdn.example.com/1' });
  expect(await uploadImage('logo', file)).toEqual({ ok: false, errorKey: 'common.serverError' });
  // The bytes 00 FF 89 50 make "AP+JUA==", without the "data:…;base64," head.
  expect(sent[0]).toEqual({ kind: 'logo', dataBase64: 'AP+JUA==' });
});

test('a form waits for a picture that is on its way, and the same one can be chosen again', async () => {
  const picked: string[] = [];
  // Replaced on each pick by the resolver of that upload, so the test decides when it ends.
  let arrive = () => {};
  const onSave = vi.fn();
  const onPick = ({ name }: File) => {
    picked.push(name);
    return new Promise<void>((resolve) => {
      arrive = resolve;
    });
  };
  const { container } = render(
    <Form onSubmit={onSave}>
      <PictureButton busyText="Yükleniyor…" onPick={onPick}>
        Resim yükle
      </PictureButton>
      <SubmitButton>Kaydet</SubmitButton>
    </Form>,
  );
  const chooser = container.querySelector('input') as HTMLInputElement;
  const choose = () =>
    act(async () => {
      fireEvent.change(chooser, { target: { files: [new File(['x'], 'kebap.jpg')] } });
    });
  await choose();
  expect(screen.getByText('Yükleniyor…')).toBeTruthy();
  // The submit event bubbles from the button to the form, which must refuse it while the picture
  // is on its way.
  fireEvent.submit(screen.getByText('Kaydet'));
  expect(onSave).not.toHaveBeenCalled();

  await act(async () => arrive());
  fireEvent.submit(screen.getByText('Kaydet'));
  expect(onSave).toHaveBeenCalledOnce();
  // An emptied chooser lets the browser report the same file as a change again.
  expect(chooser.value).toBe('');
  await choose();
  expect(picked).toEqual(['kebap.jpg', 'kebap.jpg']);
});

// 4000 × 3 is scaled by 0.4: 3 becomes 1.2 and rounds to 1. In the last row 2 × 0.32 = 0.64 also
// gives 1, and the first row is never enlarged.
test.each([
  { from: [1200, 800], to: [1200, 800] },
  { from: [3200, 1600], to: [1600, 800] },
  { from: [4000, 3], to: [1600, 1] },
  { from: [2, 5000], to: [1, 1600] },
])('a photo of $from pixels becomes one of $to', ({ from: [width = 0, height = 0], to }) => {
  expect(Object.values(scaledSize(width, height, 1600))).toEqual(to);
});
