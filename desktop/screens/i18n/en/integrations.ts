/*
 * Gathers the English texts about platform integrations into one tree. The flat snake_case keys
 * say why a request failed or was refused, while the imported objects add one branch per area,
 * such as accounts, events and help. The combined object is checked against the Turkish tree, so a
 * key that exists in only one of the two languages stops the type check instead of showing up as a
 * gap on the screen.
 */
import type { integrations as turkish } from '../tr/integrations';
import { accounts } from './integrations/accounts';
import { credentials } from './integrations/credentials';
import { events } from './integrations/events';
import { health } from './integrations/health';
import { help } from './integrations/help';
import { map } from './integrations/map';
import { pricing } from './integrations/pricing';
import { store } from './integrations/store';

/**
 * The annotation compares key names and not texts, so a key has to be renamed in both languages
 * together. The branches go in by shorthand, which makes the name of each import its key as well:
 * importing map under another name would need map: written out. alertFallback is worded generally,
 * while the texts under alert each name a cause. Some messages state limits, such as 1000 products
 * at once or one read every 30 s, and must be changed by hand when those limits change.
 */
export const integrations: typeof turkish = {
  account_not_found: 'Brand not found — the screen may be stale, refresh it.',
  account_platform_mismatch: 'That brand belongs to a different platform.',
  alertFallback: 'A platform integration problem occurred — check the Integrations screen',
  credentials_missing: 'This brand has no saved keys',
  crypto_unavailable: "The server's encryption key is not configured — contact the system administrator",
  delivery_time_own_courier_only:
    'Delivery time can only be set for stores delivering with their own couriers',
  external_id_conflict: 'The platform order id conflicts with another restaurant',
  external_restaurant_id_taken: 'That store id is already used on this platform.',
  getir_no_chain_menu: 'This Getir account has no chain menu; nothing was sent',
  invalid_credentials: 'The keys are not in the shape this platform expects.',
  invalid_mapping: 'The mapping is invalid — the product, portion and option must belong to this restaurant',
  platform_error: 'The platform refused the request',
  platform_rate_limited: 'The platform allows one read every 30 s; try again shortly',
  price_push_unsupported: 'Prices cannot be sent to this platform',
  pricing_disabled: 'Enable price push and save first',
  pricing_no_products: 'No mapped products',
  pricing_too_many_products: 'At most 1000 products at once',
  store_action_unsupported: 'This platform does not support this action',
  store_control_unsupported: 'This platform has no store control',
  store_id_missing: 'The account has no platform store id',
  store_not_found: 'The store was not found in the platform’s list',
  tg_outside_hours: 'Cannot open outside working hours',
  title: 'Integrations',
  trendyol_endpoint_unavailable: 'Trendyol no longer offers this for stores moved to Uber Eats',
  trendyol_split_hours: 'The platform has lunch breaks; hours are not sent without confirmation',
  unclassified_payload: 'The data received from the platform was not recognized',
  unsupported_platform: 'Connecting this platform is not supported yet.',
  zone_basket_unknown: 'Could not read the area’s minimum basket; time not changed',
  zone_eta_invalid: 'This time is not one of the platform’s options',
  accounts,
  alert: {
    event_failed: 'A platform order could not be processed — retry it from the Integrations screen',
    poll_failed: 'Orders cannot be fetched from the platform — check the connection and account credentials',
    pushback_dead:
      'A status update could not be delivered to the platform (permanent) — check the Integrations screen',
    webhook_unresolved: 'A platform notification could not be matched to a restaurant',
  },
  credentials,
  events,
  health,
  help,
  map,
  pricing,
  store,
  tabs: {
    accounts: 'Accounts',
    events: 'Failed Events',
    map: 'Mapping',
    overview: 'Overview',
  },
};
