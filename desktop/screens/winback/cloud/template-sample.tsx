/*
 * Renders a preview of the winback message as a chat bubble with body, footer and two buttons. The
 * body comes from the shared template renderer, and the footer and button texts are shared
 * constants that do not pass through `t`. The buttons are plain list items without handlers.
 */
import { useRestaurantName } from '@screens/base/restaurant-name';
import {
  renderWinbackTemplateBody,
  WINBACK_TEMPLATE_FOOTER,
  WINBACK_TEMPLATE_MENU_BUTTON,
  WINBACK_TEMPLATE_OPT_OUT_BUTTON,
  winbackTemplateBodyParams,
} from '@shared/records/winback/winback-template';
import { ExternalLink, Reply } from 'lucide-react';
import { useTranslation } from 'react-i18next';
import { MessageBubble } from '../message-bubble';

// The approved message exactly as it goes out.
export function TemplateSample() {
  const { t } = useTranslation();
  const restaurantName = useRestaurantName();
  // Fills the body with a translated sample name in place of a real customer and with the
  // restaurant's own name, in the order the parameter builder takes them.
  const params = winbackTemplateBodyParams(t('whatsapp.admin.winback.message.sampleName'), restaurantName);
  return (
    <section className="flex flex-col gap-1.5">
      <h3 className="text-sm font-medium text-dim">{t('whatsapp.admin.winback.sending.template.preview')}</h3>
      <MessageBubble className="pb-0">
        <p>{renderWinbackTemplateBody(params)}</p>
        <p className="mt-1 text-xs text-dim">{WINBACK_TEMPLATE_FOOTER}</p>
        <ul
          aria-label={t('whatsapp.admin.winback.sending.template.buttons')}
          className="-mx-3 mt-2 divide-y border-t font-medium text-accent *:flex *:items-center *:justify-center *:gap-2 *:py-2"
        >
          <li>
            <ExternalLink aria-hidden className="size-4" />
            {WINBACK_TEMPLATE_MENU_BUTTON}
          </li>
          <li>
            <Reply aria-hidden className="size-4" />
            {WINBACK_TEMPLATE_OPT_OUT_BUTTON}
          </li>
        </ul>
      </MessageBubble>
    </section>
  );
}
