/*
 * Shows the customer lists beside the open one and lets staff choose or create one. The lists, the
 * selection and the calls all live in the `lists` object from the parent; only whether a name is
 * being typed is kept here. A new name goes from `NameInput` to `lists.create`, and `closeName`
 * ends the naming whichever way it went.
 */
import { useErrorText } from '@screens/base/error-text';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { ErrorBox } from '@screens/kit/error-box';
import { IconButton } from '@screens/kit/icon-button';
import { ListStates } from '@screens/kit/list-states';
import { Plus, X } from 'lucide-react';
import { useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { NameInput } from './name-input';
import type { CustomerLists } from './use-customer-lists';

/**
 * The error takes the place of the rows only while no lists were read at all. Once there are some,
 * they stay in view even if a later read fails.
 */
export function ListRail({ lists, readOnly }: { lists: CustomerLists; readOnly: boolean }) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const [isNaming, setNaming] = useState(false);
  // Filled only while the name field is mounted, which gives the plus button its two meanings: the
  // first press finds null and opens the field, the next one submits the form.
  const naming = useRef<HTMLFormElement>(null);

  // Escape and the cancel button come with false, a taken name with true. Giving up has to reach
  // `dropName`: if an earlier create lost its answer, the hook still ties the next name to that
  // list and would rename it instead of making a new one.
  function closeName(isTaken: boolean) {
    setNaming(false);
    if (!isTaken) lists.dropName();
  }

  return (
    <Card className="min-h-0 gap-0 overflow-y-auto py-0">
      <header className="flex min-h-13 items-center gap-2 px-3">
        <CardTitle>{t('whatsapp.admin.bulk.lists.title')}</CardTitle>
        <span className="text-sm text-dim">{lists.lists?.length}</span>
        {!readOnly && (
          <IconButton
            label={t('whatsapp.admin.bulk.lists.new')}
            className="ml-auto"
            // It takes the name, too: not every screen has a keyboard with Enter.
            onClick={() => (naming.current ? naming.current.requestSubmit() : setNaming(true))}
          >
            <Plus />
          </IconButton>
        )}
      </header>
      {isNaming && (
        <div className="flex items-center gap-1 pr-1 pb-2 pl-3">
          <NameInput
            form={naming}
            label={t('whatsapp.admin.bulk.lists.namePlaceholder')}
            onName={lists.create}
            onClose={closeName}
          />
          <IconButton label={t('common.cancel')} size="icon-xs" onClick={() => closeName(false)}>
            <X />
          </IconButton>
        </div>
      )}
      {!lists.lists && lists.listsError ? (
        <div className="flex flex-col items-center gap-2 p-2">
          <ErrorBox>{errorText(lists.listsError, 'whatsapp.admin.bulk.lists.loadFailed')}</ErrorBox>
          <Button variant="outline" size="sm" onClick={lists.reread}>
            {t('common.refresh')}
          </Button>
        </div>
      ) : (
        <ListStates list={lists.lists} empty={t('whatsapp.admin.bulk.lists.empty')}>
          {(rows) => (
            <ul aria-label={t('whatsapp.admin.bulk.lists.title')}>
              {rows.map(({ id, name, memberCount }) => (
                <li key={id} className="border-t">
                  <button
                    type="button"
                    aria-pressed={id === lists.selectedId}
                    onClick={() => lists.select(id)}
                    className="flex min-h-11 w-full items-center gap-2 px-3 text-left -outline-offset-2 hover:bg-wash aria-pressed:bg-accent-wash aria-pressed:font-semibold"
                  >
                    <span className="min-w-0 flex-1 py-1 wrap-break-word">{name}</span>
                    <span className="text-sm font-normal text-dim">{memberCount}</span>
                  </button>
                </li>
              ))}
            </ul>
          )}
        </ListStates>
      )}
    </Card>
  );
}
