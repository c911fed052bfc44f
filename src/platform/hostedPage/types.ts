import type { Ref } from "react";

export type HostedPageHandle = {
  /** Calls a global function of the page with what a JSON text says, once the page has such a function. */
  call(name: string, json: string): void;
  focus(): void;
};

export type HostedPageProps = {
  /** The page's whole text, with a `<head>`. Its own scripts tell the app something by `velmoriaToApp(text)`. */
  html: string;
  /** Where an installed app lets the page stand. In a browser it shares the app's own address. */
  baseUrl: string;
  /** What it shows, for those who can't see it. */
  title: string;
  /** Seen until the page has drawn its own; black if not given. */
  background?: string;
  /** Hears the page itself, and nothing that is framed within it. */
  onMessage: (text: string) => void;
  onLoad?: () => void;
  /** The page's process has ended, and nothing brings it back. */
  onGone?: () => void;
  ref?: Ref<HostedPageHandle>;
};
