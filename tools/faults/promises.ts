// What a fault left behind. Orders go by their notes, papers by their order's note and their kind.
export type Facts = {
  // What staff were told of the orders that they typed. Of those in neither list they heard nothing.
  confirmed: string[];
  refused: string[];
  // Orders of platforms that were accepted somewhere.
  accepted: string[];
  inCloud: string[];
  // Refused by the cloud, and listed for staff to decide.
  failed: string[];
  provisionalNumbers: { note: string; number: string }[];
  jobs: string[];
  papers: string[];
  // Papers that were being sent when the service or the printer died.
  interrupted: string[];
  // Papers that the printer had taken over and lost.
  lost: string[];
  // Orders that the till shows otherwise than the cloud has them.
  outdated: string[];
  damage: string[];
};

export const paperOf = (note: string, kind: string) => `${note} / ${kind}`;
const noteOf = (paper: string) => paper.split(' / ')[0]!;
export const RECEIPT = 'receipt';

function count(names: readonly string[]): Map<string, number> {
  const counts = new Map<string, number>();
  for (const name of names) counts.set(name, (counts.get(name) ?? 0) + 1);
  return counts;
}

const repeated = (names: readonly string[]) =>
  [...count(names)].filter(([, times]) => times > 1).map(([name]) => name);

// What the program promises its staff, whatever happens to it. The answer is empty when all of it holds.
export function brokenPromises(facts: Facts): string[] {
  const { confirmed, refused, accepted, jobs, papers, interrupted } = facts;
  const inCloud = new Set(facts.inCloud);
  const isKnown = (note: string) => inCloud.has(note) || facts.failed.includes(note);
  const stored = new Set(jobs);
  const printed = count(papers);
  const mayRepeat = count(interrupted);
  const numbers = new Map<string, string>();
  for (const { note, number } of facts.provisionalNumbers) numbers.set(`${number} ${note}`, number);

  const broken: [string, string[]][] = [
    ['confirmed, but neither in the cloud nor among the failed', confirmed.filter((note) => !isKnown(note))],
    ['refused, and made all the same', refused.filter(isKnown)],
    ['made twice', repeated(facts.inCloud)],
    ['paper without an order', papers.filter((paper) => !isKnown(noteOf(paper)))],
    [
      'never given to the printer',
      [...new Set([...confirmed, ...accepted, ...inCloud])].filter(
        (note) => !stored.has(paperOf(note, RECEIPT)),
      ),
    ],
    ['given to the printer twice', repeated(jobs)],
    ['not printed', jobs.filter((job) => !printed.has(job) && !facts.lost.includes(job))],
    [
      'printed twice without need',
      [...printed]
        .filter(([paper, times]) => times > 1 + (mayRepeat.get(paper) ?? 0))
        .map(([paper]) => paper),
    ],
    ['provisional number given twice', repeated([...numbers.values()])],
    ['not as the cloud has it', facts.outdated],
    ['damage of the database', facts.damage],
  ];
  return broken.flatMap(([promise, names]) => names.map((name) => `${promise}: ${name}`));
}
