import type { PageProps } from "../../navigation/Page";

/** How the art lies behind a list of titles: dark where the heading stands, and soon faded out. */
export const LIST_ART: Pick<PageProps, "scrim" | "fadeStops"> = {
  scrim: "left",
  fadeStops: [
    [1, 0],
    [0.6, 40],
    [0, 100],
  ],
};
