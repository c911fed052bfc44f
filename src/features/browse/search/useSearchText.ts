import { useEffect, useEffectEvent, useRef, useState } from "react";
import { useRouter } from "../../../navigation/Router";

const PAUSE_MS = 220;

/**
 * The text in the search field, and the text searched for, which follows it at a pause. The route carries the latter,
 * and a search asked for from elsewhere comes in by the route.
 */
export const useSearchText = (query: string) => {
  const { route, latest, navigate } = useRouter();
  const [typed, setTyped] = useState(query);
  const [searched, setSearched] = useState(query);
  /** What was given to the route and hasn't come back from it yet. */
  const sent = useRef<string[]>([]);

  useEffect(() => {
    const timer = setTimeout(() => setSearched(typed), PAUSE_MS);
    return () => clearTimeout(timer);
  }, [typed]);

  const followRoute = useEffectEvent(() => {
    const place = sent.current.indexOf(query);
    sent.current = sent.current.slice(place + 1);
    if (place >= 0) return;
    setTyped(query);
    setSearched(query);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: told of each new query
  useEffect(() => followRoute(), [query]);

  // Over an open title the address is that title's.
  const isOnTop = route.name === "search";
  const tellRoute = useEffectEvent(() => {
    // A title that was just pressed is on its way.
    if (latest().name !== "search") return;
    if (searched === (sent.current.at(-1) ?? query)) return;
    sent.current.push(searched);
    navigate({ name: "search", query: searched }, { replace: true });
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: told of each new text
  useEffect(() => {
    if (isOnTop) tellRoute();
  }, [isOnTop, searched]);

  return { typed, setTyped, searched };
};
