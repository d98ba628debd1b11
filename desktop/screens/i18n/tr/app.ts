export const app = {
  title: 'Tarlemo Pos',
};
