/*
 * Lays out the kit's small signs with fixed sample texts: chips, status dots, badges alone and
 * within a button, a count on an icon button, an error box and a hint. It keeps no state and takes
 * no props, so what differs on screen comes from the `tone` and `variant` given to each sign. The
 * bell's label carries the same 9 as its corner count, and the two must be changed together.
 */
import { Badge } from '@screens/kit/badge';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { CornerCount } from '@screens/kit/corner-count';
import { ErrorBox } from '@screens/kit/error-box';
import { Hint } from '@screens/kit/hint';
import { IconButton } from '@screens/kit/icon-button';
import { InfoMark } from '@screens/kit/info-mark';
import { StatusDot } from '@screens/kit/status-dot';
import { Toolbar } from '@screens/kit/toolbar';
import { Bell } from 'lucide-react';

/**
 * The last chip passes no tone and so shows the look without one.
 */
export function Signs() {
  return (
    <>
      <Toolbar>
        <Chip tone="warn">Hazırlanıyor</Chip>
        <Chip tone="ok">Açık</Chip>
        <Chip tone="err">Yazdırılamadı</Chip>
        <Chip tone="info">Yeni</Chip>
        <Chip tone="neutral">Kapalı</Chip>
        <Chip>1–3 km</Chip>
      </Toolbar>
      <Toolbar>
        <StatusDot tone="ok" label="Çevrimiçi" />
        <StatusDot tone="warn" label="Bekliyor" />
        <StatusDot tone="err" label="Bağlantı yok" />
        <Badge>7</Badge>
        <Badge variant="outline">Yeni</Badge>
        <Badge variant="accent">3</Badge>
        <Badge variant="warn">2</Badge>
        <Badge variant="err">99+</Badge>
        <Button variant="outline" size="xs">
          Gelen Aramalar <Badge>7</Badge>
        </Button>
        <IconButton label="9 okunmamış duyuru" className="relative">
          <Bell />
          <CornerCount>9</CornerCount>
        </IconButton>
      </Toolbar>
      <ErrorBox>Sunucuya ulaşılamadı — internet bağlantısını kontrol edin</ErrorBox>
      <Hint>
        Boş bırakılırsa bütün gün
        <InfoMark text="Bitiş saati ertesi güne geçebilir" />
      </Hint>
    </>
  );
}
