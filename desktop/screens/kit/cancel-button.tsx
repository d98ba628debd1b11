import { useTranslation } from 'react-i18next';
import { Button, type ButtonProps } from './button';

// Leaves a dialog as if it had never been opened.
export const CancelButton = (button: Omit<ButtonProps, 'children'>) => (
  <Button variant="ghost" {...button}>
    {useTranslation().t('common.cancel')}
  </Button>
);
