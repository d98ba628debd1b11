export const calls = { id_conflict: 'Arama kaydı çakışması — bu arama başka bir restorana ait olabilir' };
