import { Eye, EyeOff } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { classes } from './classes';
import { IconButton } from './icon-button';
import { type InputProps, TextInput } from './text-input';

export function PasswordInput({ className, ...input }: Omit<InputProps, 'type'>) {
  const { t } = useTranslation();
  const [isShown, setIsShown] = useState(false);
  return (
    <span className={classes('relative flex', className)}>
      {/* Nobody sees behind its dots what a wrong one would be joined to. */}
      <TextInput isReplaced {...input} type={isShown ? 'text' : 'password'} className="pr-12" />
      <IconButton
        label={t(isShown ? 'auth.hidePassword' : 'auth.showPassword')}
        size={input.size ? 'icon-xs' : 'icon-sm'}
        disabled={input.disabled}
        // Between two keys of a platform the second would be typed at it.
        tabIndex={-1}
        onClick={() => setIsShown(!isShown)}
        className="absolute inset-y-0 right-0.75 my-auto"
      >
        {isShown ? <EyeOff /> : <Eye />}
      </IconButton>
    </span>
  );
}
