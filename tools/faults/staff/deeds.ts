// What staff wanted, and what the program told them of it in the end. Of what is unsure they heard nothing, or that nobody
// knows. A deed goes by its name, which tells all that matters: "pays gider 12 with 1012".
export type Outcome = 'done' | 'refused' | 'unsure';
export type Deed = { name: string; outcome: Outcome };

export type DeedFacts = {
  deeds: readonly Deed[];
  // What the cloud has written down, by the same names.
  happened: readonly string[];
  // Papers that must come out, that did, and that were in hand when a till died.
  due: readonly string[];
  papers: readonly string[];
  interrupted: readonly string[];
  // Where two places that show the same differ.
  differences: readonly string[];
};

function count(names: readonly string[]): Map<string, number> {
  const counts = new Map<string, number>();
  for (const name of names) counts.set(name, (counts.get(name) ?? 0) + 1);
  return counts;
}

// What the program promises whoever works with it, whatever happens meanwhile. The answer is empty when all of it holds.
export function brokenDeeds({ deeds, happened, due, papers, interrupted, differences }: DeedFacts): string[] {
  const named = (...outcomes: Outcome[]) =>
    count(deeds.flatMap(({ name, outcome }) => (outcomes.includes(outcome) ? name : [])));
  const times = count(happened);
  const mayHappen = named('done', 'unsure');
  const printed = count(papers);
  const mayRepeat = count(interrupted);

  const broken: [string, string[]][] = [
    ['told as done, and missing', [...named('done').keys()].filter((name) => !times.has(name))],
    [
      'refused, and done all the same',
      [...named('refused').keys()].filter((name) => times.has(name) && !mayHappen.has(name)),
    ],
    [
      'done more often than asked for',
      [...times].flatMap(([name, done]) =>
        mayHappen.has(name) && done > mayHappen.get(name)! ? `${name} (${done} times)` : [],
      ),
    ],
    ['not printed', due.filter((paper) => !printed.has(paper))],
    [
      'printed twice without need',
      [...printed].flatMap(([paper, sheets]) => (sheets > 1 + (mayRepeat.get(paper) ?? 0) ? paper : [])),
    ],
    ['not the same everywhere', [...differences]],
  ];
  return broken.flatMap(([promise, names]) => names.map((name) => `${promise}: ${name}`));
}
