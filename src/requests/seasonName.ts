export const seasonName = (number: number) => (number === 0 ? "Specials" : `Season ${number}`);
