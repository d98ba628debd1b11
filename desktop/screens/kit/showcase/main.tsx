/*
 * Builds the showcase page and mounts it. SECTIONS maps each heading to a component, and Showcase
 * wraps each in a card in the order they are written there. The toolbar above switches language
 * and theme for the whole page through the shared i18n and theme modules, so all sections can be
 * viewed under either setting.
 */
import { type Language, speak } from '@screens/i18n/start';
import { Card, CardContent, CardHeader, CardTitle } from '@screens/kit/card';
import { Segmented } from '@screens/kit/segmented';
import { Toolbar } from '@screens/kit/toolbar';
import { setThemeChoice, startTheme, useThemeChoice } from '@screens/theme/theme';
import { THEME_CHOICES } from '@screens/theme/theme-controller';
import { type ComponentType, StrictMode } from 'react';
import { createRoot } from 'react-dom/client';
import { useTranslation } from 'react-i18next';
import { BarPieces } from './bar-pieces';
import { Buttons } from './buttons';
import { Fields } from './fields';
import { Lists } from './lists';
import { Overlays } from './overlays';
import { Pictures } from './pictures';
import { Reports } from './reports';
import { Saving } from './saving';
import { Settings } from './settings';
import { Signs } from './signs';
import { Sorting } from './sorting';
import { TabRails } from './tab-rails';

// Every piece of the kit in every state, to be looked at in development. No build of the program holds it.
const SECTIONS: Record<string, ComponentType> = {
  Düğmeler: Buttons,
  İşaretler: Signs,
  Sekmeler: TabRails,
  Alanlar: Fields,
  Kaydetme: Saving,
  Katmanlar: Overlays,
  Listeler: Lists,
  Dönemler: BarPieces,
  Resimler: Pictures,
  Sıralama: Sorting,
  Ayarlar: Settings,
  Raporlar: Reports,
};

/**
 * The codes double as button labels, so they need no translation.
 */
const LANGUAGES: readonly Language[] = ['tr', 'en'];

/**
 * The headings are React keys as well, and being object keys they are unique. Theme labels are
 * looked up by a key built from the choice, so a new entry in THEME_CHOICES needs its text under
 * settings.appearance.
 */
function Showcase() {
  const { t, i18n } = useTranslation();
  return (
    <main className="h-full overflow-y-auto p-2 xl:p-4">
      <Toolbar className="mb-4">
        <h1 className="text-xl font-semibold">Parçalar</h1>
        <Segmented
          label="Dil"
          options={LANGUAGES.map((value) => ({ value, label: value }))}
          value={i18n.language as Language}
          onChange={speak}
          className="ml-auto"
        />
        <Segmented
          label="Görünüm"
          options={THEME_CHOICES.map((value) => ({ value, label: t(`settings.appearance.${value}`) }))}
          value={useThemeChoice()}
          onChange={setThemeChoice}
        />
      </Toolbar>
      <div className="gap-4 xl:columns-2">
        {Object.entries(SECTIONS).map(([title, Section]) => (
          <Card key={title} className="mb-4 break-inside-avoid">
            <CardHeader>
              <CardTitle>{title}</CardTitle>
            </CardHeader>
            <CardContent>
              <Section />
            </CardContent>
          </Card>
        ))}
      </div>
    </main>
  );
}

// Called before the first render, so the theme is started by the time a component reads it.
startTheme();
// In development StrictMode renders components twice and repeats their effects, so sections must
// tolerate both.
createRoot(document.getElementById('root') as HTMLElement).render(
  <StrictMode>
    <Showcase />
  </StrictMode>,
);
