/*
 * Shows one plugin tab: its filters, tiles and rows, and what came of actions taken in it. The
 * chosen filter goes into the query, whose content is handed to Rows. An answer travels up from a
 * row to ExtensionTab, which keeps it, reloads the content and tells its parent. If the acted-on
 * row is missing from the content that comes back, its answer is shown above the rows and the
 * focus is given a new place.
 */
import { useEffect, useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { withKeys } from "../../../lib/lists";
import type { ExtensionContent, ExtensionTabSpec, ExtensionTone } from "../../../source/contract/extensions";
import { useReloadEvery } from "../../../source/hooks/useReloadEvery";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { Glass } from "../../../ui/kit/Glass";
import { NotLoaded } from "../../../ui/kit/NotLoaded";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { TabStrip } from "../TabStrip";
import { Tile, type TileTone } from "../Tile";
import { TileRow } from "../TileRow";
import { AnswerText, type RowAnswer } from "./AnswerText";
import { RowView } from "./RowView";
import { type PageEnd, useDrawnRows } from "./useDrawnRows";

/**
 * The plugin's words for a tone and those of Tile differ. The Record type makes a tone added to
 * the contract a type error until it's mapped here.
 */
const TONES: Record<ExtensionTone, TileTone> = { ok: "success", warn: "warning", bad: "danger" };

/**
 * The key tells tabs apart, and deps hold the two values that load uses, so another filter asks
 * for other content.
 */
const viewQuery = ({ id, source }: ExtensionTabSpec, filter: string | undefined) =>
  query({
    key: `admin:ext:${id}`,
    deps: [source, filter],
    load: (from) => from.getExtensionView(source, filter),
  });

type RowsProps = {
  view: ExtensionTabSpec["view"];
  content: ExtensionContent;
  /**
   * By row id. Rows that share an id therefore show the same answer.
   */
  answers: ReadonlyMap<string, RowAnswer>;
  /** The row that had the focus has gone. */
  isLost: boolean;
  pageEnd: PageEnd;
  onAnswer: (answer: RowAnswer) => void;
};

const Rows = ({ view, content: { rows, tiles, empty }, answers, isLost, pageEnd, onAnswer }: RowsProps) => {
  // Called before the early returns, as React needs the same hooks in each render, with rows or
  // without.
  const count = useDrawnRows(pageEnd, rows.length);
  if (rows.length === 0) {
    // Tiles alone can be the whole content, so no card is drawn unless the plugin sent a sentence
    // for the empty list. With neither tiles nor sentence, "Nothing here." is shown.
    if (tiles.length > 0 && !empty) return null;
    return (
      <Glass>
        <T color={colors.textSoft}>{empty ?? "Nothing here."}</T>
      </Glass>
    );
  }
  const compact = view === "tiles";
  // Cut before the rows are made, so those beyond count cost nothing to draw. withKeys gives rows
  // of the same id keys that differ. When the focused row has gone, the first one is offered the
  // focus.
  const drawn = withKeys(rows.slice(0, count), ({ id }) => id).map(([key, row], index) => (
    <RowView
      key={key}
      row={row}
      compact={compact}
      answer={answers.get(row.id)}
      preferFocus={isLost && index === 0}
      onAnswer={onAnswer}
    />
  ));
  // Compact rows draw no card of their own, so they get one around them all. The others each bring
  // theirs.
  return compact ? <Glass style={styles.together}>{drawn}</Glass> : drawn;
};

type ExtensionTabProps = {
  tab: ExtensionTabSpec;
  /** Another number asks for the content again. */
  refreshKey: number;
  pageEnd: PageEnd;
  /** An action may have changed the tabs themselves. */
  onAnswered: () => void;
};

/** A tab that one of the server's plugins describes. */
export const ExtensionTab = ({ tab, refreshKey, pageEnd, onAnswered }: ExtensionTabProps) => {
  // The tab's default, or else its first filter, or undefined when it has none. It's only the
  // starting value: a later change of the tab prop doesn't reset the choice.
  const [filter, setFilter] = useState(tab.defaultFilter ?? tab.filters[0]?.id);
  const [answers, setAnswers] = useState<ReadonlyMap<string, RowAnswer>>(new Map());
  // The latest answer, kept apart from the map so that it can be shown once its row has gone. The
  // map's answers outlast a change of filter; this one doesn't.
  const [last, setLast] = useState<RowAnswer>();
  const { data: content, error, reload } = useQuery(viewQuery(tab, filter));

  // Seconds to milliseconds: 15 gives 15 000. Without pollSeconds, undefined is passed on as it
  // is.
  useReloadEvery(tab.pollSeconds && 1000 * tab.pollSeconds, reload);
  // Starts at the number of the first render, so mounting doesn't load a second time beside
  // useQuery. Comparing with it also keeps a mere change of reload from asking again.
  const refreshed = useRef(refreshKey);
  useEffect(() => {
    if (refreshed.current !== refreshKey) reload();
    refreshed.current = refreshKey;
  }, [refreshKey, reload]);

  const choose = (id: string) => {
    setFilter(id);
    setLast(undefined);
  };
  // The map is copied, since React takes the same object for no change. The tab's own content is
  // reloaded and the parent told whether the action succeeded or failed.
  const answered = (answer: RowAnswer) => {
    setAnswers((before) => new Map(before).set(answer.id, answer));
    setLast(answer);
    reload();
    onAnswered();
  };

  // While there is no content, nothing counts as gone. With the answer for "Ferry" and rows of
  // "Tide" alone it's true: the message appears above, and the first row is offered the focus, or
  // the filter strip if no row is left.
  const isGone = last !== undefined && content !== undefined && !content.rows.some(({ id }) => id === last.id);
  return (
    <>
      {tab.filters.length > 0 && (
        <TabStrip
          label={`${tab.title} filters`}
          tabs={tab.filters.map(({ id, label }) => ({ value: id, label }))}
          value={filter}
          preferFocus={isGone && content.rows.length === 0}
          onChange={choose}
        />
      )}
      {error !== undefined && (
        <Glass>
          <NotLoaded error={error} />
        </Glass>
      )}
      {isGone && <AnswerText answer={last} prefix={`${last.title}: `} />}
      {content && content.tiles.length > 0 && (
        <TileRow>
          {withKeys(content.tiles, ({ label }) => label).map(([key, { label, value, sub, tone }]) => (
            <Tile key={key} label={label} value={value} sub={sub} tone={tone && TONES[tone]} />
          ))}
        </TileRow>
      )}
      {content && <Rows view={tab.view} {...{ content, answers, pageEnd }} isLost={isGone} onAnswer={answered} />}
      {!content && error === undefined && <NotLoaded error={error} />}
    </>
  );
};

const styles = StyleSheet.create({ together: { gap: 14 } });
