/*
 * Finds the first video element that a test has rendered and stands in for its media, giving it
 * properties and then sending the event that goes with them.
 */
import { act } from "@testing-library/react";

/** The video element on the page, and what its media would make it tell. */
export const pageVideo = () => {
  const element = document.querySelector("video");
  if (!element) throw new Error("There is no video on the page.");
  const tell = (event: string, facts: object = {}) =>
    act(async () => {
      // The facts go in before the event, so that its listeners read the new values; defining them
      // gets past read-only ones such as `duration`.
      for (const [name, value] of Object.entries(facts)) {
        Object.defineProperty(element, name, { value, writable: true, configurable: true });
      }
      element.dispatchEvent(new Event(event));
    });
  return {
    element,
    tell,
    load: (duration = 6000) => tell("loadedmetadata", { duration, readyState: element.HAVE_ENOUGH_DATA }),
    moveTo: (currentTime: number) => tell("timeupdate", { currentTime }),
    fail: () => tell("error"),
    end: () => tell("ended"),
  };
};
