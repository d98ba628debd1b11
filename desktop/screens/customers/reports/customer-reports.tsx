export function CustomerReports(_: {
  onRefresh: () => Promise<void>;
  canOpenCustomer: (id: string) => boolean;
  onOpenCustomer: (id: string) => void;
  showToast: (text: string) => void;
}) {
  return null;
}
