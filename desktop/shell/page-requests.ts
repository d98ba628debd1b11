import type { DevtoolsSession } from './devtools-pipe';
import type { PageFile } from './page-files';
import { SHIPPED_PAGE, type WindowOptions } from './shell';

// Answers the requests for our own files, and stops every other page before it loads. No document is answered
// before `prepared` has ended.
export function answerPageRequests(
  page: DevtoolsSession,
  options: WindowOptions,
  findFile: (url: string) => PageFile | null,
  prepared: Promise<unknown>,
) {
  let current = options.page;

  async function answer(requestId: string, url: string, isDocument: boolean, isMainFrame: boolean) {
    if (isDocument && isMainFrame && !options.isInApp(url, current)) {
      await page.send('Fetch.failRequest', { requestId, errorReason: 'Aborted' });
      options.onLeave(url);
      return;
    }
    if (isDocument && isMainFrame) current = url;
    await prepared;
    if (!url.startsWith(SHIPPED_PAGE)) {
      // The page of a development server, or a foreign page inside a frame, which has no place here.
      if (isMainFrame) await page.send('Fetch.continueRequest', { requestId });
      else await page.send('Fetch.failRequest', { requestId, errorReason: 'AccessDenied' });
      return;
    }
    const file = findFile(url);
    if (!file) {
      // Any other reason would put the browser's error page in place of ours, with no way back.
      await page.send('Fetch.failRequest', { requestId, errorReason: 'Aborted' });
      return;
    }
    await page.send('Fetch.fulfillRequest', {
      requestId,
      responseCode: 200,
      responseHeaders: [
        { name: 'content-type', value: file.type },
        { name: 'content-security-policy', value: options.contentPolicy },
        { name: 'x-content-type-options', value: 'nosniff' },
      ],
      body: file.base64,
    });
  }

  let mainFrame = '';
  page.on('Fetch.requestPaused', ({ requestId, request, resourceType, frameId }) => {
    // The first document is that of the page itself.
    mainFrame ||= frameId;
    answer(requestId, request.url, resourceType === 'Document', frameId === mainFrame).catch(() => {
      // The page that asked has gone.
    });
  });
  return page.send('Fetch.enable', {
    patterns: [{ urlPattern: `${SHIPPED_PAGE}*` }, { urlPattern: '*', resourceType: 'Document' }],
  });
}
