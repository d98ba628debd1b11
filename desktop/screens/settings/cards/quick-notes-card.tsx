/*
 * Lists the quick notes and lets them be added, moved and removed, each change being saved at
 * once. All three go through change, which applies a list function to the newest notes that save
 * hands over, not to those on screen. With ownerOnly set, the notes are shown without arrows,
 * remove buttons or the form.
 */
import {
  quickNoteDraftError,
  withQuickNoteAdded,
  withQuickNoteMoved,
  withQuickNoteRemoved,
} from '@core/settings/quick-note-list';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { IconButton } from '@screens/kit/icon-button';
import { OrderArrows } from '@screens/kit/order-arrows';
import { SettingsCard } from '@screens/kit/settings-card';
import { TextInput } from '@screens/kit/text-input';
import { type SettingsCardInputs, useSettingsCard } from '@screens/kit/use-settings-card';
import { QUICK_NOTE_MAX_LENGTH } from '@shared/records/settings-blocks/quick-notes';
import { Trash2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

type Notes = readonly string[];

// The notes that order entry offers.
export function QuickNotesCard(inputs: SettingsCardInputs) {
  const { t } = useTranslation();
  const { settings, isKnown, isLocked, save } = useSettingsCard(inputs);
  // Stays empty until the settings are known. The text for an empty list also asks for isKnown, so
  // a list not yet read is not called empty.
  const quickNotes = isKnown ? settings.quickNotes : [];
  const [text, setText] = useState('');
  // The text of the note whose removal is being confirmed, or null when no dialog is open.
  const [removed, setRemoved] = useState<string | null>(null);
  // Judged against the notes on screen. null means that the text can be added.
  const problem = quickNoteDraftError(quickNotes, text);

  // A note is found by its text: another till may have moved it.
  const change = (next: (notes: Notes) => Notes) =>
    save(({ quickNotes: newest }) => ({ quickNotes: [...next(newest)] }));
  // Looks up the position in the newest list. If the screen shows A, B and another till has made
  // it C, A, B, moving B starts from position 2 and not 1. A note that is gone by then leaves the
  // list as it was.
  const at = (note: string, next: (notes: Notes, position: number) => Notes) =>
    change((notes) => (notes.includes(note) ? next(notes, notes.indexOf(note)) : notes));

  // The field is emptied only after the save went through, so a failed one keeps the typed text
  // for another try.
  async function add() {
    if (!problem && (await change((notes) => withQuickNoteAdded(notes, text)))) setText('');
  }

  // The text of a note is also its React key, so the list relies on notes being unique. A problem
  // disables the add button at once, but its message waits until the field holds more than blanks.
  // The dialog also goes away when the note to remove is no longer in the list.
  return (
    <SettingsCard
      title={t('settings.quickNotes.title')}
      description={inputs.ownerOnly && t('settings.quickNotes.ownerOnly')}
    >
      {isKnown && quickNotes.length === 0 && (
        <p className="py-2.5 text-dim">{t('settings.quickNotes.empty')}</p>
      )}
      {quickNotes.map((note) => (
        <div key={note} className="flex min-h-11 items-center gap-1">
          <span className="min-w-0 flex-1 truncate text-base">{note}</span>
          {!inputs.ownerOnly && (
            <>
              <OrderArrows
                disabled={isLocked}
                onMove={(direction) =>
                  at(note, (notes, position) => withQuickNoteMoved(notes, position, direction))
                }
              />
              <IconButton
                label={t('settings.quickNotes.removeTitle')}
                aria-label={t('settings.quickNotes.removeAria', { name: note })}
                size="icon-xs"
                disabled={isLocked}
                onClick={() => setRemoved(note)}
              >
                <Trash2 />
              </IconButton>
            </>
          )}
        </div>
      ))}
      {!inputs.ownerOnly && (
        <Form onSubmit={add} className="flex-row items-start gap-2 py-2.5">
          <Field
            label={t('settings.quickNotes.placeholder')}
            error={text.trim() && problem ? t(`settings.quickNotes.errors.${problem}`) : null}
            className="relative flex-1 [&>label]:sr-only"
          >
            <TextInput
              size="sm"
              maxLength={QUICK_NOTE_MAX_LENGTH}
              placeholder={t('settings.quickNotes.placeholder')}
              value={text}
              onChange={setText}
            />
          </Field>
          <SubmitButton variant="outline" size="sm" disabled={isLocked || problem !== null}>
            {t('settings.quickNotes.add')}
          </SubmitButton>
        </Form>
      )}
      {removed !== null && quickNotes.includes(removed) && (
        <ConfirmModal
          title={t('settings.quickNotes.removeTitle')}
          message={t('settings.quickNotes.removeMessage', { name: removed })}
          confirmLabel={t('settings.quickNotes.removeConfirm')}
          danger
          pending={isLocked}
          onClose={() => setRemoved(null)}
          onConfirm={async () => {
            // A failed save keeps the dialog open. A note that another till has already removed
            // saves the unchanged list, and the dialog closes as usual.
            if (await at(removed, withQuickNoteRemoved)) setRemoved(null);
          }}
        />
      )}
    </SettingsCard>
  );
}
