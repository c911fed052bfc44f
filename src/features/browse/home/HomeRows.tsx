import { useState } from "react";
import { View } from "react-native";
import { RowSkeleton } from "../../../cards/row/RowSkeleton";
import { useFocusWithin } from "../../../navigation/useFocusWithin";
import type { HomeRow } from "../../../source/contract/home";
import { useLayout } from "../../../ui/metrics/useLayout";
import { useTheme } from "../../../ui/theme/appearance";
import { useRestOfPage } from "../../../ui/visit/useRestOfPage";
import { useVisit } from "../../../ui/visit/visitContext";
import { HomeRowView } from "./HomeRowView";
import type { TitleLookup } from "./homeRow";

type HomeRowsProps = {
  /** The rows that have something to show; none while they are still on their way. */
  rows?: readonly HomeRow[];
  titles: TitleLookup;
  /** On a television, the first card of all takes the focus when it is shown. */
  startFocus: boolean;
  onFocusWithin: (within: boolean) => void;
};

/** The rows that the window has room for, and perhaps one more. */
const FIRST_ROWS = 2;
const BELOW_TV_BANNER = 1;

/** A television's page stands where its focus is, so that the rows up to there will do, and those in view below it. */
const useRowsInTurn = (rows: readonly HomeRow[] | undefined, hasBanner: boolean) => {
  const visit = useVisit();
  const { tv } = useLayout();
  const focused = tv && visit && rows ? rows.findIndex(({ id }) => visit.awaitsIn(`row-${id}`)) : -1;
  const all = useRestOfPage(rows !== undefined, focused >= 0);
  // A page that begins further down has yet to find out what is in view there.
  const [first] = useState(() => {
    const inView = tv && hasBanner && focused < 0 ? BELOW_TV_BANNER : FIRST_ROWS;
    return { from: focused, to: all ? 0 : focused + 1 + inView };
  });
  return {
    drawn: all ? rows : rows?.slice(0, first.to),
    isInView: (place: number) => place >= first.from && place < first.to,
  };
};

export const HomeRows = ({ rows, titles, startFocus, onFocusWithin }: HomeRowsProps) => {
  const { phone, tv } = useLayout();
  const { density } = useTheme();
  const focusHandlers = useFocusWithin(tv, onFocusWithin);
  const { drawn, isInView } = useRowsInTurn(rows, !startFocus);
  // A television's rows bring their own room.
  const gap = tv && drawn ? 0 : Math.round((phone ? 26 : 34) * density);
  return (
    <View {...focusHandlers} style={{ gap }}>
      {drawn ? (
        drawn.map((row, place) => (
          <HomeRowView
            key={row.id}
            row={row}
            titles={titles}
            startFocus={startFocus && place === 0}
            inView={isInView(place)}
          />
        ))
      ) : (
        <>
          <RowSkeleton itemWidth={phone ? 220 : 290} itemHeight={phone ? 150 : 200} />
          <RowSkeleton itemWidth={phone ? 96 : 150} itemHeight={phone ? 144 : 225} />
        </>
      )}
    </View>
  );
};
