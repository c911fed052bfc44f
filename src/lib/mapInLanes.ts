/** Does the same with each of a list, so many at a time. Answers in the list's order, and fails with the first failure. */
export const mapInLanes = async <Entry, Answer>(
  lanes: number,
  entries: readonly Entry[],
  work: (entry: Entry) => Promise<Answer>,
): Promise<Answer[]> => {
  const answers: Answer[] = [];
  const waiting = entries.entries();
  const lane = async () => {
    for (const [place, entry] of waiting) answers[place] = await work(entry);
  };
  await Promise.all(Array.from({ length: lanes }, lane));
  return answers;
};
