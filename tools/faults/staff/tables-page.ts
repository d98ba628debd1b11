import type { Requests } from '@bridge/contract';
import type { TableService, TableServiceState } from '@screens/tables/service/table-service';
import type { RestaurantSettingsDto } from '@shared/domain/settings/restaurant-settings';

export type TablesPage = {
  state(): TableServiceState;
  press<Answer>(act: (service: TableService) => Answer): Answer;
  hear(channel: string, payload: unknown): void;
  close(): void;
};

type Around = {
  ask: (channel: keyof Requests, ...args: unknown[]) => Promise<unknown>;
  stored: Map<string, string>;
  settings: RestaurantSettingsDto;
  tell: (word: string, dailyNumber?: number) => void;
};

// Made for a page, whose types nothing else in this folder may know: so it is found by its address.
const file = new URL('../../../practice/tables-page.ts', import.meta.url).href;
export const { openTablesPage }: { openTablesPage: (around: Around) => TablesPage } = await import(file);
