import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from './button';

type MoreButtonProps = {
  hasMore: boolean;
  isLoading: boolean;
  onMore: () => void;
  children: ReactNode;
};

// Ends a list of which the cloud has more. It keeps the focus while it loads, so that the keyboard stays in its place.
export function MoreButton({ hasMore, isLoading, onMore, children }: MoreButtonProps) {
  const { t } = useTranslation();
  if (!hasMore) return null;
  return (
    <Button
      variant="outline"
      size="sm"
      aria-disabled={isLoading}
      onClick={() => !isLoading && onMore()}
      className="min-w-36 self-center aria-disabled:opacity-50"
    >
      {isLoading ? t('common.loading') : children}
    </Button>
  );
}
