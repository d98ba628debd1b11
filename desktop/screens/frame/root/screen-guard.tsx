/*
 * Draws its children until one of them throws while rendering, then shows a message and a refresh
 * button in their place.
 */
import { Button } from '@screens/kit/button';
import { Component, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

// A screen that fails leaves the way to the others open.
export class ScreenGuard extends Component<{ children: ReactNode }, { hasFailed: boolean }> {
  /**
   * Nothing here sets this back to false. Only a new instance, as a changed key gives, or a reload
   * leaves the failed state.
   */
  override state = { hasFailed: false };

  static getDerivedStateFromError = () => ({ hasFailed: true });

  override render() {
    return this.state.hasFailed ? <FailedScreen /> : this.props.children;
  }
}

function FailedScreen() {
  const { t } = useTranslation();
  return (
    <main role="alert" className="flex flex-1 flex-col items-center justify-center gap-4 text-dim">
      {t('app.screenFailed')}
      <Button variant="secondary" onClick={() => window.location.reload()}>
        {t('common.refresh')}
      </Button>
    </main>
  );
}
