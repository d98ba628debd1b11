/*
 * Shows the tab rails together: sections for the top bar, tabs in both variants lying and
 * standing, and a segmented choice. `BarTabs` draws through a portal, so the element with the
 * slot's id is rendered here to receive it. `BarTabs` and `Segmented` get their value from state,
 * while the four `Tabs` start from `defaultValue` and keep their own.
 */
import { Badge } from '@screens/kit/badge';
import { Segmented } from '@screens/kit/segmented';
import { Tabs, TabsContent, TabsList, TabsTrigger } from '@screens/kit/tabs';
import { BarTabs } from '@screens/kit/top-bar/bar-tabs';
import { TOP_BAR_SLOT_ID } from '@screens/kit/top-bar/top-bar-portal';
import { useState } from 'react';

/**
 * Shared by all four lists. It must stand inside a `TabsList`, from which each trigger learns its
 * variant. "maps" is disabled, so it needs no content.
 */
function Triggers() {
  return (
    <>
      <TabsTrigger value="users">Kullanıcılar</TabsTrigger>
      <TabsTrigger value="printer">
        Yazıcı <Badge variant="warn">2</Badge>
      </TabsTrigger>
      <TabsTrigger value="maps" disabled>
        Harita
      </TabsTrigger>
    </>
  );
}

export function TabRails() {
  // Has to equal one of the option values, 7, 30 or 90, for an option to show as chosen.
  const [days, setDays] = useState(7);
  const [section, setSection] = useState('dispatch');
  return (
    <>
      <div id={TOP_BAR_SLOT_ID.tabs} className="flex justify-center" />
      <BarTabs
        tabs={[
          { value: 'dispatch', label: 'Sevk' },
          { value: 'performance', label: 'Performans' },
          { value: 'track', label: 'Rota Geçmişi' },
        ]}
        value={section}
        onChange={setSection}
      />
      <Tabs defaultValue="users">
        <TabsList aria-label="Ayarlar">
          <Triggers />
        </TabsList>
        <TabsContent value="users">Üç kullanıcı</TabsContent>
        <TabsContent value="printer">Epson TM-T20</TabsContent>
      </Tabs>
      <Tabs defaultValue="printer">
        <TabsList variant="line" aria-label="Ayarlar">
          <Triggers />
        </TabsList>
      </Tabs>
      <div className="flex flex-wrap gap-8">
        <Tabs defaultValue="users" orientation="vertical" className="flex-1">
          <TabsList aria-label="Ayarlar">
            <Triggers />
          </TabsList>
          <TabsContent value="users">Üç kullanıcı</TabsContent>
        </Tabs>
        <Tabs defaultValue="users" orientation="vertical">
          <TabsList variant="line" aria-label="Ayarlar">
            <Triggers />
          </TabsList>
        </Tabs>
      </div>
      <Segmented
        label="Dönem"
        options={[7, 30, 90].map((value) => ({ value, label: `${value} gün` }))}
        value={days}
        onChange={setDays}
      />
    </>
  );
}
