const LEAST_HEIGHT = 2;

/** The heights of bars, the largest value's being `height`. */
export const barHeights = (values: readonly number[], height: number) => {
  const largest = Math.max(0, ...values);
  return values.map((value) =>
    largest ? Math.max(LEAST_HEIGHT, Math.round((value / largest) * height)) : LEAST_HEIGHT,
  );
};

export const percent = (share: number) => `${Math.round(share * 100)}%`;
