const numbers = (version: string) => version.split(".").map(Number);

/** Below 0 when the first is older. Not a number, and so never true, for what isn't made of numbers. */
export const compareVersions = (first: string, second: string) => {
  const [one, other] = [numbers(first), numbers(second)];
  for (const place of [0, 1, 2]) {
    const difference = (one[place] ?? 0) - (other[place] ?? 0);
    if (difference !== 0) return difference;
  }
  return 0;
};

/** Builds between releases have no such version. */
export const isRelease = (version: string) => /^\d+\.\d+\.\d+$/.test(version);
