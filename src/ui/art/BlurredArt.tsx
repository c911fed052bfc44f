import { useEffectEvent, useLayoutEffect, useRef } from "react";
import { StyleSheet } from "react-native";
import { element } from "../primitives/element";
import { fill } from "../theme/fill";
import { web } from "../theme/web";
import { drawBlurred } from "./drawBlurred";
import { useFailedArt } from "./useFailedArt";

/**
 * Fills its parent with the light of a small picture. A browser's own blur as wide as this takes a slow processor half a
 * second, and again whenever the page is drawn anew.
 */
export const BlurredArt = ({ uri }: { uri: string }) => {
  const { failed, fail } = useFailedArt(uri);
  const onError = useEffectEvent(fail);
  const ref = useRef<HTMLCanvasElement>(null);

  useLayoutEffect(() => {
    const canvas = ref.current;
    if (!canvas || failed) return;
    const picture = new Image();
    const show = () => {
      drawBlurred(canvas, picture);
      canvas.style.opacity = "1";
    };
    picture.src = uri;
    // One that is at hand is there at once.
    if (picture.complete && picture.naturalWidth > 0) return show();
    picture.onload = show;
    picture.onerror = () => onError();
    // It may go on loading: it is small, and Chromium would keep a picture whose address was taken away.
    return () => {
      picture.onload = null;
      picture.onerror = null;
    };
  }, [uri, failed]);

  return failed ? null : element("canvas", { ref, "aria-hidden": true, style: styles.light$raw });
};

const styles = StyleSheet.create({
  light$raw: {
    ...fill,
    ...web({
      width: "100%",
      height: "100%",
      objectFit: "cover",
      opacity: 0,
      transition: "opacity 320ms ease",
    }),
  },
});
