import { useCallback } from 'react';
import { useTranslation } from 'react-i18next';

// A key from outside may name a text that the catalogue lacks, or a whole group of texts: staff never see either.
export function useErrorText() {
  const { t } = useTranslation();
  return useCallback(
    (errorKey: string, fallbackKey = 'common.serverError'): string => {
      const text: unknown = t(errorKey, { returnObjects: true, defaultValue: '' });
      return typeof text === 'string' && text !== '' ? text : t(fallbackKey);
    },
    [t],
  );
}
