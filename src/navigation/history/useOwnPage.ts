import { useLayoutEffect } from "react";
import { page } from "../../platform/page";
import { useRouter } from "../Router";
import { HOME } from "../routes/Route";

/**
 * Whether the page on screen may be drawn for `person`, who is in the app; empty while nobody is. Back would lead them
 * through the pages and searches of whoever was here before: they find home in the place of each. One that nobody has
 * seen yet, as behind a link, is theirs.
 */
export const useOwnPage = (person: string): boolean => {
  const { route, navigate } = useRouter();
  const seenBy = page.history?.state?.person;
  const isOwn = !person || !seenBy || seenBy === person || route.name === "home";

  // At once: a press on the page that is drawn may lead on before an effect has run, which would note the next page.
  // biome-ignore lint/correctness/useExhaustiveDependencies: each page is noted
  useLayoutEffect(() => {
    if (!isOwn) navigate(HOME, { replace: true });
    else if (person) page.history?.replaceState({ ...page.history.state, person }, "", page.location?.href ?? "");
  }, [route, navigate, person, isOwn]);

  return isOwn;
};
