import type { PageProps } from "../Page";

/** For a page whose art is only to colour it: the picture itself isn't seen. */
export const TINT_ONLY = {
  artHeight: 1,
  fadeStops: [
    [0, 0],
    [0, 100],
  ],
} satisfies Partial<PageProps>;
