/**
 * Holds the application title and the message for a screen that fails to open.
 */
export const app = {
  title: 'Tarlemo Pos',
  screenFailed: 'Bu ekran açılamadı.',
};
