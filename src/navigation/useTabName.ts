import { useEffect } from "react";
import { page } from "../platform/page";

/** Names the browser's tab, and with it the entry in its history, after what is shown for as long as it is. */
export const useTabName = (name?: string) =>
  useEffect(() => {
    const tab = page.document;
    if (!tab || !name) return;
    const before = tab.title;
    tab.title = `${name} · Velmoria`;
    return () => {
      tab.title = before;
    };
  }, [name]);
