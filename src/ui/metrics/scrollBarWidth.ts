import { onTV } from "./platform";

let held: { zoom: number; width: number } | undefined;

const measure = () => {
  const probe = document.createElement("div");
  Object.assign(probe.style, { position: "absolute", visibility: "hidden", overflow: "scroll" });
  document.body.append(probe);
  const width = probe.offsetWidth;
  probe.remove();
  return width;
};

/** What a page's bar for scrolling takes of its width; 0 where it lies over the page. */
export const scrollBarWidth = () => {
  if (onTV()) return 0;
  const zoom = window.devicePixelRatio;
  if (held?.zoom !== zoom) held = { zoom, width: measure() };
  return held.width;
};
