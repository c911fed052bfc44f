/** The colours of one hour in one place, from the top of the sky down to the ground at the viewer's feet. */
export type Palette = {
  /**
   * The scenes append positions to these values, as heaven turns high into "#0b1b33 0", so each
   * must be a bare colour with no position of its own. They also blend far towards near for things
   * closer to the viewer, which relies on near being the darkest of the six.
   */
  high: string;
  middle: string;
  horizon: string;
  light: string;
  far: string;
  near: string;
};

/**
 * Callers refer to a palette by its index, 0 to 11, so moving an entry recolours their pictures.
 * An index past the end still compiles and then fails when a scene reads its colours. Changing the
 * length can also change what unnamed picks.
 */
export const palettes: readonly Palette[] = [
  { high: "#0b1b33", middle: "#2b4a6b", horizon: "#e9a26b", light: "#ffe2b0", far: "#3d4a63", near: "#0a101c" },
  { high: "#14323a", middle: "#3f7a78", horizon: "#f0d9a8", light: "#fff3d0", far: "#3f6d6b", near: "#0b1f22" },
  { high: "#2a1033", middle: "#7a2f57", horizon: "#f28a5b", light: "#ffd9a0", far: "#5b2749", near: "#160a1c" },
  { high: "#0a1410", middle: "#20463a", horizon: "#9cc08a", light: "#eaf6c9", far: "#27493c", near: "#07110d" },
  { high: "#3a0f14", middle: "#9c2b22", horizon: "#f2a541", light: "#ffe7b3", far: "#6b1e1d", near: "#190709" },
  { high: "#101228", middle: "#31366b", horizon: "#b79ad6", light: "#f4e6ff", far: "#343568", near: "#0b0c1c" },
  { high: "#0d2230", middle: "#1f5d78", horizon: "#a9dbe0", light: "#f2ffff", far: "#2a6078", near: "#08161f" },
  { high: "#4a3426", middle: "#a87247", horizon: "#f3d7a2", light: "#fff4d6", far: "#85583b", near: "#23160f" },
  { high: "#161616", middle: "#3c3c40", horizon: "#c9c2b4", light: "#ffffff", far: "#48474b", near: "#0c0c0e" },
  { high: "#0e2a24", middle: "#1e6a5a", horizon: "#ffcf7a", light: "#fff0c2", far: "#1f5548", near: "#071613" },
  { high: "#1b1430", middle: "#54346e", horizon: "#ff9d8c", light: "#ffe0cf", far: "#452a5c", near: "#0e0a1a" },
  { high: "#20303c", middle: "#5c7684", horizon: "#e7dfd2", light: "#ffffff", far: "#5a6f7a", near: "#131d24" },
];
