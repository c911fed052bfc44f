import type { AudioElement } from "./types";

/** The page's own player; nothing outside a page. */
export const createAudioElement = (): AudioElement | undefined => {
  if (typeof Audio === "undefined") return;
  const element = new Audio();
  element.preload = "auto";
  const release = () => {
    element.removeAttribute("src");
    element.load();
  };
  return Object.assign(element, { release });
};
