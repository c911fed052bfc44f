/*
 * Gives the content of a scrolling panel its own signal, told as the panel scrolls.
 */
import { type Ref, useState } from "react";
import type { ScrollView, ScrollViewProps } from "react-native";
import { createSignal } from "../../lib/createSignal";
import { Scroller } from "./Scroller";
import { ScrolledContext } from "./scrolled";

/** Scrolls a panel in which a long list may stand. */
export const ListScroll = (view: ScrollViewProps & { ref?: Ref<ScrollView> }) => {
  const [scrolled] = useState(() => createSignal());
  // The caller's props come last, so an onScroll among them replaces the one that tells the
  // signal.
  return (
    <ScrolledContext value={scrolled}>
      <Scroller scrollEventThrottle={64} onScroll={() => scrolled.tell()} {...view} />
    </ScrolledContext>
  );
};
