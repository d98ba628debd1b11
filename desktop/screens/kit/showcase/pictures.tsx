/*
 * Shows menu thumbnails with a usable image and with null, broken and blank image addresses, then
 * lets the user replace one picture. A picked file is downscaled and its result becomes the state
 * that the Baklava thumbnail displays.
 */
import { MenuThumb } from '@screens/kit/menu-thumb';
import { downscaleImageFile } from '@screens/kit/pictures/downscale-image-file';
import { PictureButton } from '@screens/kit/pictures/picture-button';
import { Toast } from '@screens/kit/toast';
import { Toolbar } from '@screens/kit/toolbar';
import { useToast } from '@screens/kit/use-toast';
import { useState } from 'react';

/**
 * Inlined as a data URL, so it needs no request. The # of each colour must be written %23, because
 * a bare # would start the URL's fragment.
 */
const KEBAB =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 4 3'%3E%3Crect width='4' height='3' fill='%23b45309'/%3E%3Ccircle cx='2' cy='1.5' r='1' fill='%23facc15'/%3E%3C/svg%3E";

export function Pictures() {
  const [picture, setPicture] = useState(KEBAB);
  // Used when downscaling fails. The previous picture then stays, and the promise given to
  // PictureButton still resolves, as the rejection is handled.
  const { toast, showToast } = useToast();

  // Here it stays on this computer.
  const show = (file: File) =>
    downscaleImageFile(file).then(setPicture, () => showToast('Görsel okunamadı', 'err'));

  // The last button returns a promise that never settles, which holds its busy state for viewing.
  return (
    <>
      <Toolbar>
        <MenuThumb name="Adana Kebap" imageUrl={KEBAB} />
        <MenuThumb name="İskender" imageUrl={null} />
        <MenuThumb name="ızgara köfte" imageUrl="data:image/png;base64,none" />
        <MenuThumb name="Çay" imageUrl=" " className="size-13 text-xl" />
      </Toolbar>
      <Toolbar>
        <MenuThumb name="Baklava" imageUrl={picture} className="size-13" />
        <PictureButton busyText="Yükleniyor…" onPick={show}>
          Resim yükle
        </PictureButton>
        <PictureButton busyText="Yükleniyor…" onPick={() => new Promise(() => {})}>
          Hep yükleyen
        </PictureButton>
      </Toolbar>
      <Toast toast={toast} />
    </>
  );
}
