import { type Ref, useState } from "react";
import { ScrollView, type ScrollViewProps } from "react-native";
import { createSignal } from "../../lib/createSignal";
import { ScrolledContext } from "./scrolled";

/** Scrolls a panel in which a long list may stand. */
export const ListScroll = (view: ScrollViewProps & { ref?: Ref<ScrollView> }) => {
  const [scrolled] = useState(() => createSignal());
  return (
    <ScrolledContext value={scrolled}>
      <ScrollView scrollEventThrottle={64} onScroll={() => scrolled.tell()} {...view} />
    </ScrolledContext>
  );
};
