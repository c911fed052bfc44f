import type { HomeRow, RowItem } from "../../../source/contract/home";
import type { Title } from "../../../source/contract/titles";

export type TitleLookup = ReadonlyMap<string, Title>;

export type HomeRowProps = {
  row: HomeRow;
  titles: TitleLookup;
  /** On a television, the first card takes the focus when it is shown. */
  startFocus: boolean;
  /** It is one of the rows that home begins with. */
  inView: boolean;
};

export type HomeCard = { item: RowItem; title: Title };

/** The items whose titles have come. */
export const cardsOf = (row: HomeRow, titles: TitleLookup): HomeCard[] =>
  row.items.flatMap((item) => {
    const title = titles.get(item.titleId);
    return title ? [{ item, title }] : [];
  });

/** Whether two drawings of a row would look the same. */
export const sameHomeRow = (previous: HomeRowProps, next: HomeRowProps) =>
  previous.row === next.row &&
  previous.startFocus === next.startFocus &&
  next.row.items.every(({ titleId }) => previous.titles.get(titleId) === next.titles.get(titleId));
