/*
 * Finds a title by typed text and leads to its schedule. useCalendarSearch gives the titles that
 * have dates and those that have none, and the panel lists them in that order while there is text.
 * A press on a suggestion and a submit of the field both end in pick, which empties the field
 * before it navigates.
 */
import { useRef } from "react";
import { StyleSheet, type TextInput } from "react-native";
import { countdown, dayText } from "../../../lib/countdown";
import { useRouter } from "../../../navigation/Router";
import type { CalendarEntry } from "../../../source/contract/calendar";
import type { Title } from "../../../source/contract/titles";
import { SearchField } from "../../../ui/forms/SearchField";
import { Glass } from "../../../ui/kit/Glass";
import { ScanLine } from "../../../ui/kit/ScanLine";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import type { CalendarMatch } from "../releases/searchCalendar";
import { Suggestion } from "./Suggestion";
import { useCalendarSearch } from "./useCalendarSearch";

/**
 * With 3 upcoming the note counts them and gives the countdown to next. With 0 it reads "OUT" and
 * the day, so next must be set even when nothing is ahead.
 */
const noteOf = ({ next, upcoming }: CalendarMatch, today: string) =>
  upcoming > 0 ? `${upcoming} UPCOMING · NEXT ${countdown(next.date, today)}` : `OUT ${dayText(next.date, today)}`;

/** Leads to the releases of one title, by its name. */
export const CalendarSearch = ({ releases, today }: { releases: readonly CalendarEntry[]; today: string }) => {
  const { phone } = useLayout();
  const { route, navigate } = useRouter();
  const input = useRef<TextInput>(null);
  // The field shows typed, while the panel goes by text, both for whether it opens and for what
  // the message of no results quotes.
  const { typed, text, setTyped, clear, matches, undated, isSearching } = useCalendarSearch(releases, today);

  // Needs no more than an id, so dated and undated suggestions share it. Clearing takes the panel
  // away, and the blur gives up the field's focus.
  const pick = ({ id }: Pick<Title, "id">) => {
    clear();
    input.current?.blur();
    // From one schedule to the next, Back leads to where the first was opened.
    const replace = route.name === "calendar" && route.titleId !== undefined;
    // From the calendar without a titleId, replace is false, so Back returns to that calendar.
    navigate({ name: "calendar", titleId: id }, { replace });
  };
  // Follows the order on the screen: the first dated match, else the first undated title. With
  // neither, a submit does nothing and the text stays.
  const pickFirst = () => {
    const first = matches[0]?.title ?? undated[0];
    if (first) pick(first);
  };

  // Not enough by itself for the message of no results, which also waits until isSearching is
  // false so that it doesn't appear too early.
  const isEmpty = matches.length === 0 && undated.length === 0;
  return (
    <Box style={styles.search}>
      <SearchField
        label="Find a show or movie on the calendar"
        clearLabel="Clear calendar search"
        placeholder={phone ? "Find a show's schedule" : "Find a show or movie's schedule"}
        testID="calendar-search"
        maxWidth="100%"
        inputRef={input}
        text={typed}
        onText={setTyped}
        onSubmitEditing={pickFirst}
        onKeyPress={({ nativeEvent }) => nativeEvent.key === "Escape" && clear()}
      />
      {text !== "" && (
        <Glass padding={12} testID="calendar-suggestions" style={styles.panel}>
          {matches.map((match) => (
            <Suggestion
              key={match.title.id}
              title={match.title}
              note={noteOf(match, today)}
              mine={match.mine}
              onPick={pick}
            />
          ))}
          {undated.length > 0 && (
            <T mono size={10} color={colors.muted} style={styles.caption}>
              IN YOUR LIBRARY · NO DATES LISTED
            </T>
          )}
          {undated.map((title) => (
            <Suggestion
              key={title.id}
              title={title}
              note={title.kind === "movie" ? "MOVIE" : "SERIES"}
              faded
              onPick={pick}
            />
          ))}
          {isSearching && <ScanLine label="Searching the library" />}
          {isEmpty && !isSearching && (
            <T role="status" color={colors.textSoft}>{`Nothing matching “${text}” on the calendar.`}</T>
          )}
        </Glass>
      )}
    </Box>
  );
};

const styles = StyleSheet.create({
  search: { gap: 10 },
  panel: { gap: 6 },
  caption: { paddingHorizontal: 6, paddingTop: 6 },
});
