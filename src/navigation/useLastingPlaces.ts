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

/** How the user left each screen. What they chose there lasts through a reload of the page. */
export const useLastingPlaces = () => {
  const [places] = useState(() => createPlaces(takeSaved()));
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
