import { productsOnSale } from '@core/cart/reorder';
import { directDraft, productNeedsOptions } from '@core/menu/product-picker';

// The names that taking an order knows these rules by.
export const needsPicker = productNeedsOptions;
export const plainDraft = directDraft;
export const orderableProducts = productsOnSale;
