import { type ReactNode, useCallback, useEffect, useRef, useState, useSyncExternalStore } from "react";
import { watchWheel, wheelScrolling } from "../../platform/wheel";
import { useSettings } from "../../source/SettingsProvider";
import { lazyPart } from "../../ui/boundary/lazyPart";
import { onTV } from "../../ui/metrics/platform";
import { Portal } from "../../ui/overlays/Portal";
import { useRouteChange } from "../parts/useRouteChange";
import { createPreviewController } from "./createPreviewController";
import { HoverPreviewContext } from "./hoverPreview";

const PreviewCard = lazyPart(() => import("./PreviewCard"), "PreviewCard");

/**
 * Tells whether the user has pointed at anything since the page changed, or since they pressed what changes it. A card
 * that came to lie under a mouse that nobody has touched is none they are interested in.
 */
const usePointerRests = () => {
  const rests = useRef(false);
  useEffect(() => {
    const last = { x: 0, y: 0 };
    // Browsers tell of a move, too, when the page moves under the mouse.
    const note = ({ clientX: x, clientY: y }: PointerEvent) => {
      if (x !== last.x || y !== last.y) rests.current = false;
      Object.assign(last, { x, y });
    };
    const rest = () => {
      rests.current = true;
    };
    window.addEventListener("pointermove", note, { capture: true, passive: true });
    window.addEventListener("pointerdown", rest, { capture: true, passive: true });
    return () => {
      window.removeEventListener("pointermove", note, { capture: true });
      window.removeEventListener("pointerdown", rest, { capture: true });
    };
  }, []);
  useRouteChange(() => {
    rests.current = true;
  });
  return useCallback(() => rests.current, []);
};

type Previews = ReturnType<typeof createPreviewController>;

// Apart from the provider: a preview that opens redraws nothing but itself.
const ShownPreview = ({ previews }: { previews: Previews }) => {
  const shown = useSyncExternalStore(previews.subscribe, previews.shown);
  if (!shown) return null;
  const { key } = shown.data;
  return (
    <Portal modal={false}>
      <PreviewCard
        key={key}
        {...shown}
        onEnter={previews.enter}
        onLeave={() => previews.controller.hoverEnd(key)}
        onClose={previews.closeNow}
        onHold={previews.hold}
      />
    </Portal>
  );
};

/**
 * Opens a larger card over the one that the mouse rests on, unless the user has switched that off. Televisions have
 * none: a remote can't reach into it, and a couch is too far away to read it.
 */
export const HoverPreviewProvider = ({ children }: { children: ReactNode }) => {
  const pointerRests = usePointerRests();
  const [previews] = useState(() => createPreviewController(() => wheelScrolling() || pointerRests()));
  const enabled = useSettings()?.hoverPreviews !== false && !onTV();

  useEffect(watchWheel, []);
  useEffect(() => previews.setEnabled(enabled), [previews, enabled]);
  useEffect(() => previews.closeNow, [previews]);
  useRouteChange(previews.closeNow);

  return (
    <HoverPreviewContext value={previews.controller}>
      {children}
      <ShownPreview previews={previews} />
    </HoverPreviewContext>
  );
};
