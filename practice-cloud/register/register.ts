import type { FiscalStateDto } from '@shared/records/fiscal/fiscal-register';
import { perRestaurant } from '../core/per-restaurant';

// The practice restaurant has paired its register; its branch has none yet.
export const register = perRestaurant(
  ({ practice }): FiscalStateDto => ({
    available: practice !== null,
    device:
      practice === 1
        ? {
            provider: 'tokenx',
            merchantId: '12345',
            branchId: '67',
            terminalId: 'AV0000000001',
            mode: 0,
            sectionNo: 1,
            sectionName: 'Yiyecek',
            taxPercent: 1000,
            pairedAt: new Date(Date.now() - 30 * 86_400_000).toISOString(),
          }
        : null,
  }),
);
