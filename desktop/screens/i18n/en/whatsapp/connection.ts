/*
 * Covers connecting a WhatsApp number, seeing its state and disconnecting it. `manual` holds the
 * form for connecting by hand, with `hint` saying where in Meta's pages to find a value and
 * `invalid` saying why an entry was refused. `mode` and `status` translate codes into labels.
 */
import type { connection as turkish } from '../../tr/whatsapp/connection';

/**
 * `webhookNotConfigured` quotes the wording of `connectManual`, so a change to that label must be
 * made in both places. `manual.hint.verifyToken` needs `{{url}}`, the address the user copies into
 * Meta's Callback URL field. The lengths in `manual.invalid`, 5 to 20 digits and at least 16
 * characters, are fixed words and do not follow a change in the checks.
 */
export const connection: typeof turkish = {
  connected: 'WhatsApp connected',
  connectManual: 'Connect by hand',
  createSimulated: 'Create a simulated account',
  disconnect: 'Disconnect',
  disconnectBody:
    'No messages can be sent from the desktop and new ones no longer arrive here. The number goes on working in the WhatsApp Business app; past conversations are kept.',
  disconnected: 'WhatsApp disconnected',
  disconnectTitle: 'Disconnect WhatsApp?',
  lastWebhook: 'Last event received',
  modeLabel: 'Connection type',
  noWebhookYet: 'No events yet',
  number: 'Number',
  onBizApp: 'Also open in the phone app',
  renew: 'Renew the token',
  simulatedCreated: 'Simulated account ready',
  since: 'Connected',
  title: 'WhatsApp number',
  verifiedName: 'Business name',
  webhookNotConfigured:
    'Meta app keys are missing — no messages arrive. Enter the App secret and the verify token with "Connect by hand".',
  webhookUrl: 'Webhook address',
  manual: {
    accessToken: 'Access token (system user)',
    appSecret: 'App secret',
    appSecretKept: 'Saved — type to replace it',
    phoneNumberId: 'Phone number ID',
    submit: 'Verify and connect',
    title: 'Connect by hand',
    verifying: 'Verifying…',
    verifyToken: 'Webhook verify token',
    wabaId: 'WhatsApp Business account ID (WABA ID)',
    hint: {
      appSecret: 'Meta › your app › App settings › Basic › App secret › Show.',
      verifyToken:
        'Meta › WhatsApp › Configuration › Webhook: enter this text as the Verify token and {{url}} as the Callback URL.',
    },
    invalid: {
      accessToken: 'The token is too short — paste all of what you copied from Meta.',
      appSecret: 'The app secret is too short — paste all of it.',
      phoneNumberId: 'Digits only (5–20).',
      verifyToken: 'At least 16 characters.',
      wabaId: 'Digits only (5–20).',
    },
  },
  mode: {
    EMBEDDED_CLOUD: 'Cloud API',
    EMBEDDED_COEXISTENCE: 'Phone app + panel (coexistence)',
    MANUAL: 'By hand (Cloud API)',
    SIMULATED: 'Simulation',
  },
  status: {
    connected: 'Connected',
    error: 'Connection error',
    none: 'Not connected',
    pending: 'Setup unfinished',
    simulated: 'Simulation',
    unknown: 'Checking',
  },
};
