const LEAST_HEIGHT = 2;

/** The heights of bars, the largest value's being `height`. */
export const barHeights = (values: readonly number[], height: number) => {
  const largest = Math.max(0, ...values);
  return values.map((value) =>
    largest ? Math.max(LEAST_HEIGHT, Math.round((value / largest) * height)) : LEAST_HEIGHT,
  );
};

export const percent = (share: number) => `${Math.round(share * 100)}%`;

const MONTHS = ["Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"];

/** "Oct 6" for a text that begins with a calendar date, whatever the time zone. */
export const shortDate = (date: string) => `${MONTHS[Number(date.slice(5, 7)) - 1]} ${Number(date.slice(8, 10))}`;
