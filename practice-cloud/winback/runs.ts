/*
 * Lets an owner submit the winback template, see who is due a message, and start and follow runs.
 * Starting a run only records it with its list of waiting customers; the messages go out in small
 * lots whenever the runs are read, until nobody waits. The same choice of customers feeds the
 * queue and the run, so the run writes to those at the head of the queue.
 */
import { newId } from '@shared/domain/ids/new-id';
import {
  WINBACK_LIST_LIMIT,
  type WinbackQueueDto,
  winbackBatchSize,
} from '@shared/records/winback/winback-lists';
import {
  type WinbackRunDto,
  type WinbackRunList,
  type WinbackRunNowResult,
  winbackRunListQuerySchema,
} from '@shared/records/winback/winback-runs';
import { CloudError } from '../core/cloud-error';
import type { Core } from '../core/core';
import type { Restaurant } from '../core/restaurant';
import { whatsApp } from '../whatsapp/account';
import { canCloudSend, templateDto, winbackTemplate } from './approved-template';
import { standingOf } from './contact-book';
import { whomToWrite } from './lapsed-customers';
import { type Run, runs } from './runs-book';
import { sendTemplate, sentToday } from './sent-messages';

const REVIEW_MS = 20_000;
// Each look at the runs finds one that is under way this much further.
const MESSAGES_AT_ONCE = 6;

const eligibleNow = (restaurant: Restaurant) => {
  const { winback, winbackAutomation } = restaurant.settings;
  return whomToWrite(restaurant, {
    isMeant: ({ daysSince }) => daysSince >= winback.days,
    cooldownDays: winbackAutomation.cooldownDays,
  });
};

function queueOf(restaurant: Restaurant): WinbackQueueDto {
  const eligible = eligibleNow(restaurant);
  return {
    eligibleCount: eligible.length,
    dailyCap: restaurant.settings.winbackAutomation.dailyCap,
    sentToday: sentToday(restaurant),
    items: eligible.slice(0, WINBACK_LIST_LIMIT),
  };
}

/**
 * The waiting list is for the cloud's own use and is left out of the answers.
 */
const runDto = ({ waiting: _, ...run }: Run): WinbackRunDto => run;

export function openRuns(core: Core) {
  const { app, enterAsOwner, feed } = core;

  // Rows are taken off the list as they are handled, so none comes up twice. With 14 waiting,
  // three looks handle 6, 6 and 2, and the third sets the end time.
  function sendSome(restaurant: Restaurant, run: Run) {
    for (const row of run.waiting.splice(0, MESSAGES_AT_ONCE)) {
      const { optedOut, lastContactAt } = standingOf(restaurant, row.customerId);
      // The row dates from the start of the run. Whoever has opted out or been written to since
      // then is skipped, which keeps a campaign in between from causing a second message.
      if (optedOut || lastContactAt !== row.lastContactAt) {
        run.skipped += 1;
        continue;
      }
      sendTemplate(core, restaurant, row);
      run.sent += 1;
    }
    if (run.waiting.length === 0) run.finishedAt ??= new Date().toISOString();
  }

  app.get('/whatsapp/winback/template', async (request) => templateDto(enterAsOwner(request).restaurant));

  app.post('/whatsapp/winback/template', async (request) => {
    const { restaurant } = enterAsOwner(request);
    const template = winbackTemplate(restaurant);
    if (!templateDto(restaurant).connected) throw new CloudError(409, 'whatsapp.not_connected');
    // Submitting again while PENDING or after approval changes nothing and starts no second timer.
    if (template.status === null) {
      template.status = 'PENDING';
      setTimeout(() => {
        // A status that changed during the wait is left as it is.
        if (template.status !== 'PENDING') return;
        template.status = 'APPROVED';
        feed.push(restaurant.id, 'whatsapp.account', whatsApp(restaurant).account);
      }, REVIEW_MS).unref();
    }
    return templateDto(restaurant);
  });

  app.get('/customers/winback/queue', async (request) => queueOf(enterAsOwner(request).restaurant));

  app.get('/whatsapp/winback/runs', async (request): Promise<WinbackRunList> => {
    const { restaurant } = enterAsOwner(request);
    const { limit } = winbackRunListQuerySchema.parse(request.query);
    const listed = runs(restaurant);
    // Unfinished runs move on even if `limit` then cuts them from the answer.
    for (const run of listed) if (run.finishedAt === null) sendSome(restaurant, run);
    return { items: listed.slice(0, limit).map(runDto) };
  });

  app.post('/whatsapp/winback/run', async (request): Promise<WinbackRunNowResult> => {
    const { restaurant, user } = enterAsOwner(request);
    if (!canCloudSend(restaurant)) throw new CloudError(409, 'winback.cloud_not_ready');
    // Also guards a repeated request whose first answer was lost: it gets a 409 instead of a
    // second run.
    if (runs(restaurant).some(({ finishedAt }) => finishedAt === null)) {
      throw new CloudError(409, 'winback.run_in_progress');
    }
    const queue = queueOf(restaurant);
    if (queue.eligibleCount === 0) throw new CloudError(409, 'winback.nothing_to_send');
    const eligible = winbackBatchSize(queue);
    if (eligible === 0) throw new CloudError(409, 'winback.daily_cap_reached');
    // `eligible` is the size of this batch, not of the whole queue, and it equals sent plus
    // skipped at the end.
    const run: Run = {
      id: newId(),
      trigger: 'MANUAL',
      startedAt: new Date().toISOString(),
      finishedAt: null,
      eligible,
      sent: 0,
      failed: 0,
      skipped: 0,
      staffId: user.id,
      waiting: eligibleNow(restaurant).slice(0, eligible),
    };
    // Put in front, because the book is read newest first.
    runs(restaurant).unshift(run);
    return { run: runDto(run) };
  });
}
