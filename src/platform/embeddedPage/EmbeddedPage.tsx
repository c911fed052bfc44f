import type { CSSProperties } from "react";
import type { EmbeddedPageProps } from "./types";

/** An outside player's page, in all the room there is. */
export const EmbeddedPage = ({ url, title }: EmbeddedPageProps) => (
  <iframe
    src={url}
    title={title}
    allow="autoplay; encrypted-media; picture-in-picture; fullscreen"
    allowFullScreen
    // Video services play nothing for pages that don't name themselves.
    referrerPolicy="strict-origin-when-cross-origin"
    style={fill}
  />
);

const fill: CSSProperties = { position: "absolute", top: 0, left: 0, width: "100%", height: "100%", border: 0 };
