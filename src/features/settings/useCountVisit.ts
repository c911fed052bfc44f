import { useEffect } from "react";
import { count } from "../../navigation/usage/count";

let isOpen = false;
let closing: ReturnType<typeof setTimeout> | undefined;

/** Counts a visit to the settings once: on phones each section is a screen of its own, which follows the last at once. */
export const useCountVisit = () => {
  useEffect(() => {
    clearTimeout(closing);
    if (!isOpen) count("settings.open");
    isOpen = true;
    return () => {
      closing = setTimeout(() => {
        isOpen = false;
      });
    };
  }, []);
};
