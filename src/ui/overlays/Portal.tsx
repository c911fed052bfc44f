import { createContext, type ReactNode, useContext, useLayoutEffect, useState, useSyncExternalStore } from "react";
import { StyleSheet, View } from "react-native";
import { Boundary } from "../boundary/Boundary";
import { isWeb } from "../metrics/platform";
import { fill } from "../theme/fill";
import { Covered } from "./Covered";
import { createPortalStore, type PortalStore } from "./portalStore";

const PortalContext = createContext<PortalStore | undefined>(undefined);

/** Stands once around the whole app, with a `PortalLayer` drawn last in it. */
export const PortalHost = ({ children }: { children: ReactNode }) => {
  const [store] = useState(createPortalStore);
  return <PortalContext value={store}>{children}</PortalContext>;
};

let lastId = 0;
const nextId = () => ++lastId;

type PortalProps = {
  /** Not so for a notice, beside which the page goes on. */
  modal?: boolean;
  children: ReactNode;
};

/** Draws its children above the whole app, or in place where there is no host. */
export const Portal = ({ modal = true, children }: PortalProps) => {
  const store = useContext(PortalContext);
  const [id] = useState(nextId);
  useLayoutEffect(() => store?.put({ id, content: children, modal }), [store, id, children, modal]);
  useLayoutEffect(() => () => store?.remove(id), [store, id]);
  return store ? null : children;
};

const nothing: PortalStore = createPortalStore();

const useEntries = () => {
  const store = useContext(PortalContext) ?? nothing;
  return useSyncExternalStore(store.subscribe, store.entries);
};

/** The app itself, below all that is open. */
export const PortalBase = ({ children }: { children: ReactNode }) => (
  <Covered covered={useEntries().some(({ modal }) => modal)}>{children}</Covered>
);

/** Whatever is open, the latest on top. */
export const PortalLayer = () => {
  const entries = useEntries();
  if (!entries.length) return null;
  return (
    <View testID="portal-layer" pointerEvents="box-none" style={[styles.fill, styles.onTop]}>
      {entries.map(({ id, content }, place) => (
        // A box of its own keeps what opened earlier below, whatever its z-order.
        <View
          key={id}
          aria-hidden={!isWeb && entries.slice(place + 1).some(({ modal }) => modal)}
          pointerEvents="box-none"
          style={styles.fill}
        >
          <Boundary>{content}</Boundary>
        </View>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  fill,
  // The app's banners lie over its pages, and this over them.
  onTop: { zIndex: 100 },
});
