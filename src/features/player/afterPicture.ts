import { useEffect, useState } from "react";
import { wait } from "../../lib/wait";

/** How long a film's picture has the page and the server to itself: all else would hold it up. */
export const PICTURE_FIRST_MS = 500;

/** Lets the first moment pass, for what is asked of the server only to go along with the film. */
export const afterPicture = () => wait(PICTURE_FIRST_MS);

/** Whether anything but the picture is drawn yet. */
export const useAfterPicture = (isFirst: boolean): boolean => {
  const [isAfter, setAfter] = useState(!isFirst);
  useEffect(() => {
    const timer = setTimeout(() => setAfter(true), PICTURE_FIRST_MS);
    return () => clearTimeout(timer);
  }, []);
  return isAfter;
};
