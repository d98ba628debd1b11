import { flappingCloud, lateAnswers } from './cloud-answers';
import { crashOfEverything } from './crash';
import { killedAtEachWrite } from './each-write';
import type { Report } from './evening';
import { fullDisk } from './full-disk';
import { killedAtAnyMoment } from './killed';
import { messagesToCustomers } from './messages';
import { moneyAtTheTills } from './money';
import { powerCut } from './power-cut';
import { printerTrouble } from './printer';
import { shuffledPushes } from './pushes';
import { crashAtEachRound } from './rounds';
import { tableService } from './tables';

// The longest first.
export const FAULTS: Record<string, (built: string, seed: number) => Promise<Report>> = {
  killed: killedAtAnyMoment,
  writes: killedAtEachWrite,
  flapping: flappingCloud,
  messages: messagesToCustomers,
  money: moneyAtTheTills,
  rounds: crashAtEachRound,
  tables: tableService,
  power: powerCut,
  disk: fullDisk,
  crash: crashOfEverything,
  answers: lateAnswers,
  printer: printerTrouble,
  pushes: shuffledPushes,
};
