// A count on the corner of an icon button. The button is `relative` and has the count in its name.
export const CornerCount = ({ children }: { children: string }) => (
  <span
    aria-hidden
    className="absolute bottom-1/2 left-1/2 -ml-1 flex h-4.5 min-w-4.5 items-center justify-center rounded-full bg-accent-fill px-0.5 text-2xs font-semibold text-on-fill"
  >
    {children}
  </span>
);
