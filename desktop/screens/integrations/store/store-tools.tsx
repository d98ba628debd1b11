/*
 * Offers a button for each tool that the platform supports and shows the dialog of the one that
 * was pressed. At most one is open, held in shown, and every dialog gets the same store, label and
 * onClose. The products hook is called here and not in its dialog, so the menu and the statuses
 * sent from here survive closing and reopening.
 */
import type { TextKey } from '@core/translate';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ClaimsDialog } from '../feedback/claims/claims-dialog';
import { ReviewsDialog } from '../feedback/reviews/reviews-dialog';
import { DeliveryAreasDialog } from './areas/delivery-areas-dialog';
import { Tool } from './control';
import { DailyHoursDialog } from './hours/daily-hours-dialog';
import { WeekHoursDialog } from './hours/week-hours-dialog';
import { PaymentMethodsDialog } from './payments/payment-methods-dialog';
import { ProductsDialog } from './products/products-dialog';
import { useStoreProducts } from './products/use-store-products';
import type { StoreProps } from './use-store';

/**
 * The buttons stand in the order of these keys. Each needs names the capability without which the
 * tool is left out, so a new tool takes an entry here and a dialog below.
 */
const TOOLS = {
  products: { text: 'integrations.store.products', needs: 'storeInfo' },
  hours: { text: 'integrations.store.hours', needs: 'workingHours' },
  dailyHours: { text: 'integrations.store.dailyHours', needs: 'dailyHours' },
  areas: { text: 'integrations.store.areas', needs: 'deliveryAreas' },
  payments: { text: 'integrations.store.payments', needs: 'paymentMethods' },
  reviews: { text: 'integrations.store.reviews.open', needs: 'reviews' },
  claims: { text: 'integrations.store.claims.open', needs: 'claims' },
} as const satisfies Record<string, { text: TextKey; needs: keyof StoreProps['can'] }>;
type ToolName = keyof typeof TOOLS;

// The store's dialogs. The platform offers some of them.
export function StoreTools({ store, label, can, isLocked, extra }: StoreProps & { extra: ReactNode }) {
  const { t } = useTranslation();
  const products = useStoreProducts(store);
  // An object and not just the name, because each opening must differ from the last, even of the
  // same tool. If daily hours are opened, closed and opened again, the first dialog's onClose
  // still holds the first object, finds another one open and leaves it alone.
  const [shown, setShown] = useState<{ tool: ToolName } | null>(null);
  // By the time that one's answer comes, another may be open.
  const dialog = { store, label, onClose: () => setShown((open) => (open === shown ? null : open)) };

  // The menu is read anew at each opening, while the one from before stays visible until the new
  // one is there.
  function show(tool: ToolName) {
    setShown({ tool });
    if (tool === 'products') products.load();
  }

  // Some dialogs are mounted only while shown and so start afresh each time; those that take open
  // stay mounted and keep their state between openings.
  return (
    <div className="flex flex-wrap gap-2">
      {(Object.keys(TOOLS) as ToolName[])
        .filter((tool) => can[TOOLS[tool].needs])
        .map((tool) => (
          <Tool key={tool} disabled={isLocked} onClick={() => show(tool)}>
            {t(TOOLS[tool].text)}
          </Tool>
        ))}
      {extra}
      {shown?.tool === 'products' && (
        <ProductsDialog {...dialog} can={can} isLocked={isLocked} products={products} />
      )}
      {shown?.tool === 'hours' && <WeekHoursDialog {...dialog} />}
      {shown?.tool === 'dailyHours' && <DailyHoursDialog {...dialog} />}
      {shown?.tool === 'areas' && <DeliveryAreasDialog {...dialog} canToggle={can.deliveryAreaStatus} />}
      <PaymentMethodsDialog {...dialog} open={shown?.tool === 'payments'} can={can} />
      <ReviewsDialog {...dialog} open={shown?.tool === 'reviews'} />
      <ClaimsDialog {...dialog} open={shown?.tool === 'claims'} />
    </div>
  );
}
