import { bridge } from '@screens/base/bridge';
import { changeRestaurantSettings, readRestaurantSettings } from '@screens/base/restaurant-settings';
import type { OpsSettings } from '@shared/device/device-settings';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';
import { createStore } from 'zustand';

type State = {
  // Null: not known yet.
  ops: OpsSettings | null;
  // The restaurant is to be opened or closed, and its owner is asked about the stores on the platforms first.
  askedOpen: boolean | null;
};

const FORBIDDEN = 403;

const CLOUD_FIELDS = {
  restaurantOpen: 'isOpen',
  autoAcceptPlatform: 'autoAcceptOrders',
  avgDeliveryMin: 'avgDeliveryMinutes',
} as const;

const FIELDS = Object.keys(CLOUD_FIELDS) as (keyof OpsSettings)[];

const opsOf = ({ isOpen, autoAcceptOrders, avgDeliveryMinutes }: RestaurantSettingsDto): OpsSettings => ({
  restaurantOpen: isOpen,
  autoAcceptPlatform: autoAcceptOrders,
  avgDeliveryMin: avgDeliveryMinutes,
});

// The switches that staff touch during service. This computer keeps a copy, for when the cloud is away.
export function createOperations(showError: (errorKey: string) => void) {
  const store = createStore<State>(() => ({ ops: null, askedOpen: null }));
  // What the cloud last said.
  let heard: OpsSettings | null = null;

  async function keep(changes: Partial<OpsSettings>) {
    store.setState(({ ops }) => ({ ops: ops && { ...ops, ...changes } }));
    // The settings screen may have been at work since the board was opened.
    const device = await bridge.settings.get();
    await bridge.settings.set({ ...device, ops: store.getState().ops ?? device.ops });
  }

  // Another till may have turned a switch. That counts while it is news: else the two would undo each other.
  async function hear(restaurant: RestaurantSettingsDto) {
    const [before, said, { ops }] = [heard, opsOf(restaurant), store.getState()];
    if (!ops) return;
    heard = said;
    const news = FIELDS.filter((field) => said[field] !== before?.[field] && said[field] !== ops[field]);
    if (news.length > 0) await keep(Object.fromEntries(news.map((field) => [field, said[field]])));
  }

  return {
    store,
    hear,

    async load() {
      const [{ ops }, restaurant] = await Promise.all([bridge.settings.get(), readRestaurantSettings()]);
      store.setState({ ops });
      if (restaurant) await hear(restaurant);
    },

    // Another till may have turned it off since this one has heard of the switches.
    async isAutoAcceptOn(): Promise<boolean> {
      // Read after whatever this till itself is changing.
      const newest = await changeRestaurantSettings(() => null);
      if (newest.ok) await hear(newest.data);
      return store.getState().ops?.autoAcceptPlatform ?? false;
    },

    // Tells whether the cloud has it too.
    async save<Field extends keyof OpsSettings>(field: Field, value: OpsSettings[Field]): Promise<boolean> {
      const before = store.getState().ops;
      if (!before) return false;
      await keep({ [field]: value });
      const answer = await changeRestaurantSettings({ [CLOUD_FIELDS[field]]: value });
      if (answer.ok) return true;
      // Guests would go on ordering from a restaurant that looks closed here. The others are this till's own, too.
      if (field === 'restaurantOpen') await keep({ restaurantOpen: before.restaurantOpen });
      if (field === 'restaurantOpen' || answer.status !== FORBIDDEN) showError(answer.errorKey);
      return false;
    },

    ask: (askedOpen: boolean | null) => store.setState({ askedOpen }),
  };
}

export type Operations = ReturnType<typeof createOperations>;
