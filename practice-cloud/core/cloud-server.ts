import type { Socket } from 'node:net';
import { listIssues } from '@shared/fields/issues';
import Fastify from 'fastify';
import * as z from 'zod';
import { CloudError } from './cloud-error';
import { openFaults } from './faults';
import { chooseAnswers } from './free-choices';
import { openPushFeed } from './push-feed';
import { openSessions } from './sessions';

// The largest picture in base64, with the record around it.
const BODY_MAX_BYTES = 3 * 1024 * 1024;

// What every area of the cloud builds on. An area parses bodies with the program's own records and throws a `CloudError`
// for everything that it refuses.
export function openCloudServer() {
  const app = Fastify({ forceCloseConnections: true, bodyLimit: BODY_MAX_BYTES });
  const sessions = openSessions();
  chooseAnswers(app);

  app.setErrorHandler((error, _request, reply) => {
    if (error instanceof z.ZodError) {
      return reply.code(400).send({ message: 'validation.failed', issues: listIssues(error) });
    }
    if (error instanceof CloudError) {
      return reply.code(error.statusCode).send({ message: error.message, ...error.details });
    }
    console.error('[practice cloud]', error);
    return reply.code(500).send({ message: 'server' });
  });
  app.setNotFoundHandler((_request, reply) => reply.code(404).send({ message: 'not_found' }));

  const lines = new Set<Socket>();
  let isCutOff = false;
  app.server.on('connection', (line) => {
    if (isCutOff) line.destroy();
    else lines.add(line.on('close', () => lines.delete(line)));
  });

  return {
    app,
    sessions,
    faults: openFaults(app),
    feed: openPushFeed(app.server, sessions),
    // As when the internet is down: every connection ends and none is made until it's back.
    cutOff(next: boolean) {
      isCutOff = next;
      if (next) for (const line of lines) line.destroy();
    },
  };
}

export type CloudServer = ReturnType<typeof openCloudServer>;
