/*
 * Edits the replies that the bot gives to keywords, as a draft that is written to the cloud only
 * when saved. The draft lives in the edits handed in by the parent, so it outlasts this component,
 * while the stored replies come from useBotSettings. A row reports its changes upward, and they
 * are put into the draft together with the list from which it began. Saving hands both lists and
 * the newest settings to changedReplies. A draft of null means that nothing is typed, and the
 * stored replies are shown.
 */
import { commaParts } from '@core/comma-parts';
import { changedReplies, isChanged } from '@core/whatsapp/canned-replies';
import { useErrorText } from '@screens/base/error-text';
import type { ShowToast } from '@screens/base/show-toast';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { IconButton } from '@screens/kit/icon-button';
import { Switch } from '@screens/kit/switch';
import { TextArea } from '@screens/kit/text-area';
import { TextInput } from '@screens/kit/text-input';
import type { WhatsAppCannedReply } from '@shared/records/whatsapp/assistant';
import { Plus, Trash2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { BotEdits } from './use-bot-edits';
import { useBotSettings } from './use-bot-settings';

type CannedRepliesTabProps = { edits: BotEdits; readOnly: boolean; showToast: ShowToast };

// What the bot answers to a word.
export function CannedRepliesTab({ edits, readOnly, showToast }: CannedRepliesTabProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { settings, loadError, failure, isSaving, save } = useBotSettings(showToast);
  const { canned: edit, setCanned: setEdit } = edits;
  // Every hook of this component is called above this return, since React needs the same hooks in
  // the same order in each render.
  if (!settings) {
    return loadError ? (
      <ErrorBox>{errorText(loadError)}</ErrorBox>
    ) : (
      <p className="text-dim">{t('common.loading')}</p>
    );
  }
  // A draft keeps its own base, so settings that load later don't move it. Without a draft, known
  // and rows are the same array, and isChanged compares it with itself.
  const known = edit?.known ?? settings.cannedReplies;
  const rows = edit?.rows ?? known;
  // Works from the current draft and not from the rendered rows, so two changes before the next
  // render both count. If A and B are stored and A is removed first, the draft becomes known [A,
  // B] with rows [B].
  const change = (next: (rows: WhatsAppCannedReply[]) => WhatsAppCannedReply[]) =>
    setEdit((current) => ({ known, rows: next(current?.rows ?? known) }));

  // An edit makes a new draft object, so comparing by reference tells whether anything was typed
  // after the press. Only the very draft that was sent is cleared.
  const saveRows = () =>
    save(
      (newest) => ({ cannedReplies: changedReplies(newest.cannedReplies, known, rows) }),
      // What was typed meanwhile is still to be saved.
      () => setEdit((current) => (current === edit ? null : current)),
    );

  return (
    <Card className="gap-3 px-4 py-3 xl:max-w-250 xl:px-5">
      <CardTitle>{t('whatsapp.canned.title')}</CardTitle>
      {rows.length === 0 && <p className="text-dim">{t('whatsapp.canned.empty')}</p>}
      {rows.map((row) => (
        <ReplyRow
          key={row.id}
          row={row}
          readOnly={readOnly}
          onChange={(changes) =>
            change((current) => current.map((each) => (each.id === row.id ? { ...each, ...changes } : each)))
          }
          onRemove={() => change((current) => current.filter(({ id }) => id !== row.id))}
        />
      ))}
      <ErrorBox>{failure && errorText(failure)}</ErrorBox>
      {!readOnly && (
        <div className="flex justify-between gap-2 border-t pt-3">
          <Button
            variant="outline"
            size="sm"
            onClick={() =>
              change((current) => [
                ...current,
                { id: crypto.randomUUID(), keywords: [], reply: '', active: true },
              ])
            }
          >
            <Plus />
            {t('whatsapp.canned.add')}
          </Button>
          <Button size="sm" disabled={isSaving || !isChanged(known, rows)} onClick={saveRows}>
            {t('whatsapp.admin.save.save')}
          </Button>
        </div>
      )}
    </Card>
  );
}

/**
 * The changes hold just the fields that differ; the parent merges them into the row with the same
 * id.
 */
type ReplyRowProps = {
  row: WhatsAppCannedReply;
  readOnly: boolean;
  onChange: (changes: Partial<WhatsAppCannedReply>) => void;
  onRemove: () => void;
};

/**
 * Keeps the keywords twice: as raw text for the field and as parsed parts in the draft. The raw
 * text is taken from the row at mount only, so the key by row id must stay, or the text would move
 * to another row after a removal.
 */
function ReplyRow({ row, readOnly, onChange, onRemove }: ReplyRowProps) {
  const { t } = useTranslation();
  // The field keeps a comma at its end until the next word is typed.
  const [text, setText] = useState(row.keywords.join(', '));
  return (
    <div className="grid grid-cols-[minmax(0,2fr)_minmax(0,3fr)_auto_auto] items-start gap-3 border-t pt-3">
      <Field label={t('whatsapp.canned.keywords')}>
        <TextInput
          // Only a row that was just added is empty.
          autoFocus={!text && !row.reply}
          size="sm"
          disabled={readOnly}
          placeholder={t('whatsapp.canned.keywordsPlaceholder')}
          value={text}
          onChange={(typed) => {
            setText(typed);
            onChange({ keywords: commaParts(typed) });
          }}
        />
      </Field>
      <Field label={t('whatsapp.canned.reply')}>
        <TextArea rows={2} disabled={readOnly} value={row.reply} onChange={(reply) => onChange({ reply })} />
      </Field>
      <Field label={t('whatsapp.canned.active')}>
        <Switch checked={row.active} disabled={readOnly} onCheckedChange={(active) => onChange({ active })} />
      </Field>
      {!readOnly && (
        <IconButton label={t('whatsapp.canned.remove')} onClick={onRemove} className="mt-6">
          <Trash2 />
        </IconButton>
      )}
    </div>
  );
}
