import type { ReactNode } from 'react';
import { Card, CardDescription, CardTitle } from './card';

type SettingsCardProps = { title: string; description?: ReactNode; children: ReactNode };

// In a wide window the title stands left of what it names: the controls of all cards share their edges, and a card of one
// switch is one line. Its children are lines, parted by hairlines.
export const SettingsCard = ({ title, description, children }: SettingsCardProps) => (
  <Card className="gap-1 px-4 py-2.5 xl:grid xl:grid-cols-[232px_minmax(0,1fr)] xl:gap-6 xl:px-5 xl:py-3">
    <header className="xl:py-2.5">
      <CardTitle>{title}</CardTitle>
      {description && <CardDescription>{description}</CardDescription>}
    </header>
    <div className="flex min-w-0 flex-col *:border-t *:first:border-t-0">{children}</div>
  </Card>
);
