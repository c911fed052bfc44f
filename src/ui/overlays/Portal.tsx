import { createContext, type ReactNode, useContext, useLayoutEffect, useState, useSyncExternalStore } from "react";
import { StyleSheet, View } from "react-native";
import { Boundary } from "../boundary/Boundary";
import { fill } from "../theme/fill";
import { createPortalStore, type PortalStore } from "./portalStore";

const PortalContext = createContext<PortalStore | undefined>(undefined);

/** Stands once around the whole app, with a `PortalLayer` drawn last in it. */
export const PortalHost = ({ children }: { children: ReactNode }) => {
  const [store] = useState(createPortalStore);
  return <PortalContext value={store}>{children}</PortalContext>;
};

let lastId = 0;
const nextId = () => ++lastId;

/** Draws its children above the whole app, or in place where there is no host. */
export const Portal = ({ children }: { children: ReactNode }) => {
  const store = useContext(PortalContext);
  const [id] = useState(nextId);
  useLayoutEffect(() => store?.put(id, children), [store, id, children]);
  useLayoutEffect(() => () => store?.remove(id), [store, id]);
  return store ? null : children;
};

const nothing: PortalStore = createPortalStore();

/** Whatever is open, the latest on top. */
export const PortalLayer = () => {
  const store = useContext(PortalContext) ?? nothing;
  const entries = useSyncExternalStore(store.subscribe, store.entries);
  if (!entries.length) return null;
  return (
    <View testID="portal-layer" pointerEvents="box-none" style={[styles.fill, styles.onTop]}>
      {entries.map(({ id, content }) => (
        // A box of its own keeps what opened earlier below, whatever its z-order.
        <View key={id} pointerEvents="box-none" style={styles.fill}>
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
