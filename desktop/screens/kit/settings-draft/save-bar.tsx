import { useErrorText } from '@screens/base/error-text';
import { TriangleAlert } from 'lucide-react';
import { useContext } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '../button';
import { classes } from '../classes';
import { takesLetters } from '../focus';
import { InvalidFieldsContext } from '../form';
import { SAVE_FAILED, type SettingsDraft } from './use-settings-draft';

type SaveBarProps = {
  state: Omit<SettingsDraft<unknown>, 'draft' | 'update'>;
  // The name of what is saved.
  label: string;
};

// What gets the focus is scrolled into sight above the bar, as is the field in which somebody types when it appears.
function coverNothing(bar: HTMLElement | null) {
  const pane = bar?.parentElement;
  if (!pane) return;
  pane.style.scrollPaddingBottom = `${bar.offsetHeight}px`;
  const focused = document.activeElement;
  if (takesLetters(focused) && pane.contains(focused)) focused?.scrollIntoView({ block: 'nearest' });
  return () => {
    pane.style.scrollPaddingBottom = '';
  };
}

// The last thing in what scrolls: it sticks to the lower edge, and nothing above it moves when it appears.
// What scrolls past fades out behind it.
export function SaveBar({ state: { result, dirty, saving, status, save, discard }, label }: SaveBarProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const unreadable = useContext(InvalidFieldsContext);

  // A text that can't be read leaves the draft as it was, but isn't saved either.
  const isShown = dirty || unreadable.count > 0;
  const failure = status.kind === 'failed' ? status.errorKey : null;
  const errorKey = result && !result.ok ? result.error : failure;
  const error = unreadable.error ?? (errorKey && errorText(errorKey, SAVE_FAILED));
  const text = error ?? t(saving ? 'whatsapp.admin.save.saving' : 'whatsapp.admin.save.dirty');

  function discardAll() {
    discard();
    unreadable.forgetAll();
  }

  return (
    <>
      {/* A region that is there before its text is read out when the text comes. */}
      <p role="status" className="sr-only fixed!">
        {isShown && text}
      </p>
      {isShown && (
        <div
          ref={coverNothing}
          className="sticky -bottom-2 z-10 mt-auto -mb-2 shrink-0 bg-linear-to-t from-bg from-70% pt-1 pb-2 xl:-bottom-4 xl:-mb-4 xl:pb-4"
        >
          <fieldset
            aria-label={label}
            className="flex min-w-0 items-center gap-2 rounded-card border bg-raised py-2 pr-2 pl-4 shadow-float"
          >
            <p
              aria-hidden
              className={classes('mr-auto flex items-center gap-2 text-sm font-medium', error && 'text-err')}
            >
              {error && <TriangleAlert className="shrink-0" />}
              {text}
            </p>
            <Button variant="ghost" size="sm" disabled={saving} onClick={discardAll}>
              {t('whatsapp.admin.save.discard')}
            </Button>
            <Button size="sm" disabled={saving || !result?.ok || unreadable.count > 0} onClick={save}>
              {t('whatsapp.admin.save.save')}
            </Button>
          </fieldset>
        </div>
      )}
    </>
  );
}
