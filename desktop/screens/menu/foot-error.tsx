// In the row of a long dialog's buttons: whatever stands above them may be out of sight.
export const FootError = ({ children }: { children: string | null | false }) => (
  <p role="alert" className="mr-auto self-center text-sm text-err">
    {children}
  </p>
);
