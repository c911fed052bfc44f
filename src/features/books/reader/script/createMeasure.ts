type Part = { size: number; linear?: string | null };

/** Sizes tell the shares of a long book at once, where counting its letters would take seconds. */
export const createMeasure = (parts: readonly Part[]) => {
  // What is only reached by links, such as notes, is no part of the way.
  const sizes = parts.map(({ size, linear }) => (linear === "no" ? 0 : size));
  const starts: number[] = [];
  let total = 0;
  for (const size of sizes) {
    starts.push(total);
    total += size;
  }
  /** Places are rounded where they are stored: the beginning of a part mustn't become the end of the one before. */
  const slack = Math.max(0.5, total / 10_000_000);

  return {
    total,
    shareAt: (index: number, within: number) => (total > 0 ? (starts[index]! + sizes[index]! * within) / total : 0),
    find(share: number) {
      const point = share * total;
      const found = sizes.findIndex((size, index) => size > 0 && point + slack < starts[index]! + size);
      const index = found < 0 ? sizes.findLastIndex((size) => size > 0) : found;
      const within = index < 0 ? 0 : (point - starts[index]!) / sizes[index]!;
      return { index: Math.max(index, 0), within: Math.min(Math.max(within, 0), 1) };
    },
  };
};
