/*
 * The field in which staff write a reply, with one button to send it and one for an order link.
 * The text lives in the outbox as a draft by conversation, not in this component; composerText
 * works out from it what is sent, how many characters are left and whether it may go. Enter and
 * the button both end in send, which empties the draft and passes the text up.
 */
import {
  type ComposerBlock,
  composerText,
  type OrderLinkBlock,
  type ReplyWindow,
} from '@core/whatsapp/reply-window';
import { Button } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { focusPlace, typeOnIn } from '@screens/kit/focus';
import { isFingerAtWork } from '@screens/kit/hands';
import { TextArea } from '@screens/kit/text-area';
import { WHATSAPP_TEXT_MAX } from '@shared/records/whatsapp/whatsapp-limits';
import { Link2, SendHorizontal } from 'lucide-react';
import { type KeyboardEvent, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { setReplyDraft, useReplyDraft } from '../outbox';

type ComposerProps = {
  conversationId: string;
  // Why nothing can be written, or no link be sent.
  block: ComposerBlock | null;
  /**
   * Stands apart from block: this one shuts the link button, while block shuts the field and the
   * send button.
   */
  linkBlock: OrderLinkBlock | null;
  replyWindow: ReplyWindow;
  isSendingLink: boolean;
  onSend: (text: string) => void;
  onSendLink: () => void;
};

export function Composer(composer: ComposerProps) {
  const { conversationId, block, linkBlock, replyWindow, isSendingLink, onSend, onSendLink } = composer;
  const { t } = useTranslation();
  const draft = useReplyDraft(conversationId);
  const { text, charsLeft, canBeSent } = composerText(draft);
  // With 0 left the text still fits, with -1 it is too long; null means there is no count to show.
  const isTooLong = charsLeft !== null && charsLeft < 0;
  const canSend = !block && canBeSent;
  const field = useRef<HTMLTextAreaElement>(null);
  // Whoever chose the conversation writes at once, a finger aside; Escape leads back to the list.
  const [chosen] = useState(() => document.activeElement);
  // Both values are taken in the first render, before autofocus moves the focus to the field. The
  // selector matches an element inside a list item, such as the button of a conversation row; with
  // nothing focused the answer is false.
  const [isChosen] = useState(() => !isFingerAtWork() && (chosen?.matches('li *') ?? false));

  function send() {
    // Enter gets here even while the send button is disabled, so the check can't be left to the
    // button.
    if (!canSend) return;
    // Emptied before onSend, which may put a refused text back into the draft; the other way round
    // that text would be wiped. text was read in this render and is not touched by the clearing.
    setReplyDraft(conversationId, '');
    onSend(text);
    typeOnIn(field.current);
  }

  function press(event: KeyboardEvent) {
    if (event.key === 'Escape') focusPlace(chosen);
    // Shift+Enter falls through and makes a new line. During composition Enter belongs to the
    // input method, which uses it to accept a word.
    if (event.key !== 'Enter' || event.shiftKey || event.nativeEvent.isComposing) return;
    // Without this the textarea would add a line break of its own to the draft.
    event.preventDefault();
    send();
  }

  // A link under way sets aria-disabled and not disabled, so the button keeps its focus but still
  // gets clicks, and its handler has to turn them away. The send button cancels mousedown so that
  // pressing it does not take the focus from the field.
  return (
    <div className="flex flex-col gap-2">
      {block && (
        <p role="status" className={classes('text-sm', block === 'notConnected' ? 'text-err' : 'text-warn')}>
          {t(`whatsapp.inbox.block.${block}`)}
        </p>
      )}
      {!block && replyWindow.state === 'closingSoon' && (
        <p role="status" className="text-sm text-warn">
          {t('whatsapp.inbox.window.closingSoon', { count: replyWindow.minutesLeft })}
        </p>
      )}
      {!block && linkBlock === 'phoneUnknown' && (
        <p className="text-sm text-dim">{t('whatsapp.inbox.block.phoneUnknown')}</p>
      )}
      <div className="flex items-end gap-2">
        <Button
          variant="outline"
          title={t('whatsapp.inbox.sendLink')}
          disabled={linkBlock !== null}
          aria-disabled={isSendingLink || undefined}
          onClick={() => !isSendingLink && onSendLink()}
          className="aria-disabled:opacity-50 max-xl:px-3"
        >
          <Link2 />
          <span className="max-xl:sr-only">
            {t(isSendingLink ? 'whatsapp.inbox.sendingLink' : 'whatsapp.inbox.sendLink')}
          </span>
        </Button>
        <TextArea
          ref={field}
          aria-label={t('whatsapp.inbox.composerLabel')}
          aria-invalid={isTooLong || undefined}
          rows={1}
          autoFocus={isChosen}
          disabled={block !== null}
          placeholder={block ? undefined : t('whatsapp.inbox.composerPlaceholder')}
          value={draft}
          onChange={(next) => setReplyDraft(conversationId, next)}
          onKeyDown={press}
          className="field-sizing-content max-h-40 min-w-0 flex-1"
        />
        <Button
          title={t('whatsapp.inbox.send')}
          disabled={!canSend}
          onMouseDown={(event) => event.preventDefault()}
          onClick={send}
          className="max-xl:px-3"
        >
          <SendHorizontal />
          <span className="max-xl:sr-only">{t('whatsapp.inbox.send')}</span>
        </Button>
      </div>
      {!block && charsLeft !== null && (
        <p aria-live="polite" className={classes('text-xs', isTooLong ? 'text-err' : 'text-dim')}>
          {isTooLong
            ? t('whatsapp.inbox.tooLong', { max: WHATSAPP_TEXT_MAX })
            : t('whatsapp.inbox.charsLeft', { count: charsLeft })}
        </p>
      )}
    </div>
  );
}
