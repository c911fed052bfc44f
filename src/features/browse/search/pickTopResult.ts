import type { Title } from "../../../source/contract/titles";

const LEAST_TEXT = 3;

const matchOf = (name: string, text: string) => {
  if (name === text) return 3;
  if (name.startsWith(text)) return 2;
  return name.includes(text) ? 1 : 0;
};

const isComing = ({ upcoming }: Title) => upcoming === true;

/** The title that was most likely meant: the closest name, and of several the newest that is out. */
export const pickTopResult = (search: string, titles: readonly Title[]): Title | undefined => {
  const text = search.trim().toLowerCase();
  if (text.length < LEAST_TEXT) return undefined;
  return titles
    .map((title) => ({ title, match: matchOf(title.name.toLowerCase(), text) }))
    .filter(({ match }) => match > 0)
    .sort(
      (a, b) =>
        b.match - a.match ||
        Number(isComing(a.title)) - Number(isComing(b.title)) ||
        (b.title.year || 0) - (a.title.year || 0),
    )[0]?.title;
};
