/*
 * A password box with an eye button that swaps its input between the types password and text. The
 * caller's props are spread first, so the type and the right padding set here win over them, and
 * the button is disabled together with the field.
 */
import { IconButton } from '@screens/kit/icon-button';
import { type InputProps, TextInput } from '@screens/kit/text-input';
import { Eye, EyeOff } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

export function PasswordInput(input: Omit<InputProps, 'type' | 'size'>) {
  const { t } = useTranslation();
  const [isShown, setIsShown] = useState(false);
  return (
    <span className="relative flex">
      <TextInput {...input} type={isShown ? 'text' : 'password'} className="pr-12" />
      <IconButton
        label={t(isShown ? 'auth.hidePassword' : 'auth.showPassword')}
        disabled={input.disabled}
        onClick={() => setIsShown(!isShown)}
        className="absolute inset-y-0 right-0.75 my-auto"
      >
        {isShown ? <EyeOff /> : <Eye />}
      </IconButton>
    </span>
  );
}
