import { MenuThumb } from '@screens/kit/menu-thumb';
import { Toolbar } from '@screens/kit/toolbar';

const KEBAB =
  "data:image/svg+xml,%3Csvg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 4 3'%3E%3Crect width='4' height='3' fill='%23b45309'/%3E%3Ccircle cx='2' cy='1.5' r='1' fill='%23facc15'/%3E%3C/svg%3E";

export function Pictures() {
  return (
    <Toolbar>
      <MenuThumb name="Adana Kebap" imageUrl={KEBAB} />
      <MenuThumb name="İskender" imageUrl={null} />
      <MenuThumb name="ızgara köfte" imageUrl="data:image/png;base64,none" />
      <MenuThumb name="Baklava" imageUrl={KEBAB} className="size-13" />
      <MenuThumb name="Çay" imageUrl=" " className="size-13 text-xl" />
    </Toolbar>
  );
}
