const partsOf = (version: string) => version.split(".").map((part) => Number.parseInt(part, 10) || 0);

/** Above 0 when `one` is the newer of two dotted versions. Missing parts count as 0. */
export const compareVersions = (one: string, other: string) => {
  const [ours, theirs] = [partsOf(one), partsOf(other)];
  for (let place = 0; place < Math.max(ours.length, theirs.length); place++) {
    const difference = (ours[place] ?? 0) - (theirs[place] ?? 0);
    if (difference !== 0) return difference;
  }
  return 0;
};
