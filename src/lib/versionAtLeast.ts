/** Compares dotted versions; missing parts count as 0. An unknown version is never enough. */
export const versionAtLeast = (version: string | null | undefined, minimum: string) => {
  const have = parts(version ?? "");
  const need = parts(minimum);
  if (have.some(Number.isNaN)) return false;
  for (let index = 0; index < Math.max(have.length, need.length); index++) {
    const difference = (have[index] ?? 0) - (need[index] ?? 0);
    if (difference !== 0) return difference > 0;
  }
  return true;
};

const parts = (version: string) => version.split(".").map((part) => Number.parseInt(part, 10));
