import type { ChosenFile, FileFilter } from './shell';

export async function chooseFile(_proposedName: string, _filter: FileFilter): Promise<ChosenFile | null> {
  throw new Error('there is no save dialog yet');
}
