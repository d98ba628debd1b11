import { useRunOnce } from '@screens/base/run-once';
import { ImageUp } from 'lucide-react';
import { useRef } from 'react';
import { Button, type ButtonProps } from '../button';
import { useInvalidField } from '../form';
import { IMAGE_TYPES } from './upload-image';

type PictureButtonProps = Omit<ButtonProps, 'onClick'> & {
  // Shrinks it, uploads it, says what went wrong. The button rests until this has ended, and so does its form: a picture
  // that is still on its way would be missing from what is saved.
  onPick: (file: File) => Promise<unknown>;
  // "Yükleniyor…"
  busyText: string;
};

// Lets staff choose a picture of this computer.
export function PictureButton({ onPick, busyText, disabled, children, ...button }: PictureButtonProps) {
  const chooser = useRef<HTMLInputElement>(null);
  const { run, isBusy } = useRunOnce();
  const isAtWork = isBusy('picture');
  useInvalidField(isAtWork);

  function pick({ files }: HTMLInputElement) {
    const file = files?.[0];
    if (file) run('picture', () => onPick(file));
  }

  return (
    <>
      <Button
        variant="outline"
        size="sm"
        disabled={disabled || isAtWork}
        aria-busy={isAtWork}
        onClick={() => chooser.current?.click()}
        {...button}
      >
        <ImageUp />
        {isAtWork ? busyText : children}
      </Button>
      <input
        ref={chooser}
        type="file"
        hidden
        accept={IMAGE_TYPES.join()}
        onChange={({ target }) => {
          pick(target);
          // The same file can be chosen again.
          target.value = '';
        }}
      />
    </>
  );
}
