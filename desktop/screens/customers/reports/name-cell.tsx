import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';

export type OpenCustomer = {
  // Whether the customer is in the directory as this till knows it.
  canOpenCustomer: (customerId: string) => boolean;
  onOpenCustomer: (customerId: string) => void;
};

type NameCellProps = OpenCustomer & {
  // Null: nobody to open.
  customerId: string | null;
  name: string;
  children: ReactNode;
};

// The whole cell opens the customer. The button lies over the words, since paper shows no buttons.
export function NameCell({ customerId, name, canOpenCustomer, onOpenCustomer, children }: NameCellProps) {
  const { t } = useTranslation();
  const canOpen = customerId !== null && canOpenCustomer(customerId);
  return (
    <td className="relative">
      {children}
      {canOpen && (
        <button
          type="button"
          title={t('customers.cols.info')}
          aria-label={`${t('customers.cols.info')} · ${name}`}
          onClick={() => onOpenCustomer(customerId)}
          className="absolute inset-0 hover:bg-wash"
        />
      )}
    </td>
  );
}
