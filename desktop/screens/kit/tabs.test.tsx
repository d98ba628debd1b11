/*
 * Checks through the rendered page that a press changes the panel, that a disabled tab ignores it,
 * and that focus on the list goes to the chosen tab.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { expect, test } from 'vitest';
import { Tabs, TabsContent, TabsList, TabsTrigger } from './tabs';

test('only the chosen tab has content, and a closed one cannot be chosen', () => {
  render(
    <Tabs defaultValue="general">
      <TabsList aria-label="Ayarlar">
        <TabsTrigger value="general">Genel</TabsTrigger>
        <TabsTrigger value="printer">Yazıcı</TabsTrigger>
        <TabsTrigger value="maps" disabled>
          Harita
        </TabsTrigger>
      </TabsList>
      <TabsContent value="general">Köz Ocakbaşı</TabsContent>
      <TabsContent value="printer">80 mm</TabsContent>
      <TabsContent value="maps">Kadıköy</TabsContent>
    </Tabs>,
  );
  // `getByRole` throws unless it finds exactly one panel, so each call also proves that the others
  // are hidden.
  const shown = () => screen.getByRole('tabpanel').textContent;
  expect(shown()).toBe('Köz Ocakbaşı');
  // Radix chooses a tab on mouse down; a click event alone would change nothing.
  fireEvent.mouseDown(screen.getByText('Yazıcı'));
  expect(shown()).toBe('80 mm');
  fireEvent.mouseDown(screen.getByText('Harita'));
  expect(shown()).toBe('80 mm');

  // As the Tab key would on its way back.
  screen.getByRole('tablist').focus();
  expect(document.activeElement?.textContent).toBe('Yazıcı');
});
