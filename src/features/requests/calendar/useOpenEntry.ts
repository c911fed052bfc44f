import { useCallback } from "react";
import { useOpenTitle } from "../../../cards/useOpenTitle";
import { useRouter } from "../../../navigation/Router";
import type { Route } from "../../../navigation/routes/Route";
import type { CalendarEntry } from "../../../source/contract/calendar";

type Entry = Pick<CalendarEntry, "title" | "episodeId" | "external">;

/** The page behind a release, unless that is the title's own. */
export const entryPage = ({ title, episodeId, external }: Entry): Route | undefined => {
  if (external) return { name: "calendar", titleId: title.id };
  return episodeId ? { name: "title", id: title.id, episodeId } : undefined;
};

/** What a release does when pressed. One that the library lacks opens its schedule, from where it can be asked for. */
export const useOpenEntry = () => {
  const { navigate } = useRouter();
  const openTitle = useOpenTitle();
  return useCallback(
    (entry: Entry) => {
      const page = entryPage(entry);
      if (page) navigate(page);
      else openTitle(entry.title);
    },
    [navigate, openTitle],
  );
};
