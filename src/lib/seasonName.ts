/** For a season without a name of its own. */
export const seasonName = (number: number | undefined) => (number === 0 ? "Specials" : `Season ${number ?? "?"}`);
