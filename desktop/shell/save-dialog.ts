import type { DevtoolsSession } from './devtools-pipe';
import type { ChosenFile, FileFilter } from './shell';

// The file is replaced only once everything is written.
const WRITE = `async function (base64) {
  const text = atob(base64);
  const bytes = new Uint8Array(text.length);
  for (let index = 0; index < text.length; index += 1) bytes[index] = text.charCodeAt(index);
  const file = await this.createWritable();
  await file.write(bytes);
  await file.close();
}`;

// The browser's own dialog, which belongs to the window. It lets the page write to the file that staff chose, and to no
// other, so the page does the writing.
export async function chooseFile(
  page: DevtoolsSession,
  proposedName: string,
  { name, extension }: FileFilter,
): Promise<ChosenFile | null> {
  // The dialog wants a type too; one that it doesn't know adds no endings of its own.
  const accept = { [`application/x-${extension}`]: [`.${extension}`] };
  const options = JSON.stringify({ suggestedName: proposedName, types: [{ description: name, accept }] });
  const { result: file, exceptionDetails } = await page.send('Runtime.evaluate', {
    expression: `showSaveFilePicker(${options}).catch((error) => {
      if (error.name !== 'AbortError') throw error;
      return null;
    })`,
    userGesture: true,
    awaitPromise: true,
  });
  if (exceptionDetails) throw new Error(`no save dialog: ${exceptionDetails.exception?.description}`);
  const { objectId } = file;
  if (!objectId) return null;

  async function callOnFile(functionDeclaration: string, argument?: string) {
    const { result, exceptionDetails: failure } = await page.send('Runtime.callFunctionOn', {
      objectId,
      functionDeclaration,
      arguments: [{ value: argument }],
      awaitPromise: true,
      returnByValue: true,
    });
    if (failure) throw new Error(`the file is not written: ${failure.exception?.description}`);
    return result.value;
  }
  return {
    name: await callOnFile('function () { return this.name; }'),
    write: (data) => callOnFile(WRITE, Buffer.from(data).toString('base64')),
  };
}
