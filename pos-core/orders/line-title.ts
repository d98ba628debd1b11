/**
 * Names an order line, adding the variant in brackets if there is one.
 */
type NamedLine = { productName: string; variantName: string | null };

// "Pide (Büyük)"
export const lineTitle = ({ productName, variantName }: NamedLine) =>
  variantName ? `${productName} (${variantName})` : productName;
