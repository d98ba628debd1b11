import type { Scenes } from '../scene';

export const frame: Scenes = {
  launcher: [],
  'launcher-settings': ['Ayarlar'],
  'launcher-settings-restaurant': ['Ayarlar', 'Restoran Genel Ayarlar'],
};
