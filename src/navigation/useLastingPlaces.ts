import { useEffect, useState } from "react";
import { listenToPage, wasReloaded } from "../platform/page";
import { tabStorage } from "../platform/storage/tabStorage";
import { createPlaces, type SavedPlaces } from "./createPlaces";

const KEY = "velmoria:places";

const takeSaved = (): SavedPlaces | undefined => {
  try {
    const text = tabStorage()?.getItem(KEY);
    tabStorage()?.removeItem(KEY);
    return text && wasReloaded() ? JSON.parse(text) : undefined;
  } catch {
    return undefined;
  }
};

/** How `person` left each screen. What they chose there lasts through a reload of the page, and goes with them. */
export const useLastingPlaces = (person: string) => {
  const [held, hold] = useState(() => ({ person, places: createPlaces(takeSaved()) }));
  if (held.person !== person) hold({ person, places: createPlaces() });
  const { places } = held;
  useEffect(
    () =>
      listenToPage("pagehide", () => {
        try {
          tabStorage()?.setItem(KEY, JSON.stringify(places.save()));
        } catch {}
      }),
    [places],
  );
  return places;
};
