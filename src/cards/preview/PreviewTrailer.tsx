/*
 * Finds a title's trailer and plays it in a YouTube frame that stays transparent until the player
 * hook says it may be seen. `PreviewTrailer` does the lookup and mounts `Video` once there is a
 * video id; `Video` loads the frame and reports its showing and its end through `onReady`. A
 * player error clears the found video, which takes the frame away.
 */
import { useEffect, useEffectEvent, useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { count } from "../../navigation/usage/count";
import { useSource } from "../../source/SourceProvider";
import { Box } from "../../ui/primitives/Box";
import { web } from "../../ui/theme/web";
import { useEmbeddedPlayer } from "./useEmbeddedPlayer";
import { embedAddress, preconnectYouTube, trailerId } from "./youtube";

type PreviewTrailerProps = {
  titleId: string;
  name: string;
  width: number;
  height: number;
  muted: boolean;
  hoverAt: number;
  /** Shows the trailer only once the embed's own controls have gone. */
  clean: boolean;
  onReady: (shown: boolean) => void;
};

const LAYOUT_WIDTH = 1920;
/**
 * The quarter offsets in `frameStyle` follow from this factor, (1.5 - 1) / 2, so they change
 * together. A 340 × 200 box gets a frame drawn at 510 × 300, shifted by -85 and -50.
 */
const OVERSIZE = 1.5;

/** Lays the player out large and over-sized, so that the marks it keeps at its edges fall outside the box. */
const frameStyle = (width: number, height: number) =>
  ({
    position: "absolute",
    left: -width / 4,
    top: -height / 4,
    width: LAYOUT_WIDTH,
    height: (LAYOUT_WIDTH * height) / width,
    transform: `scale(${(OVERSIZE * width) / LAYOUT_WIDTH})`,
    transformOrigin: "0 0",
    border: 0,
    pointerEvents: "none",
  }) as const;

type VideoProps = Omit<PreviewTrailerProps, "titleId"> & { video: string; titleId: string; onError: () => void };

const Video = ({ video, titleId, name, width, height, onReady, ...player }: VideoProps) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const { revealed, listen } = useEmbeddedPlayer({ frame, ...player });
  // Reaches the newest `onReady` without being a dependency; otherwise a new callback would rerun
  // the effect and count the same showing twice.
  const tell = useEffectEvent(onReady);

  useEffect(() => {
    if (!revealed) return;
    count("preview.hover");
    tell(true);
    return () => tell(false);
  }, [revealed]);

  return (
    <Box pointerEvents="none" style={[styles.box, { width, height, opacity: revealed ? 1 : 0 }]}>
      <iframe
        ref={frame}
        src={embedAddress(video, window.location.origin)}
        title={`${name} trailer`}
        allow="autoplay; encrypted-media"
        // The service plays nothing for pages that don't name themselves.
        referrerPolicy="strict-origin-when-cross-origin"
        tabIndex={-1}
        style={frameStyle(width, height)}
        onLoad={() => listen(titleId)}
      />
    </Box>
  );
};

/** A title's trailer over the art of its preview, from when it really plays. */
export const PreviewTrailer = (props: PreviewTrailerProps) => {
  const source = useSource();
  const { titleId } = props;
  // Kept with its title's id, so that a result for the previous title is never drawn for the next.
  const [found, setFound] = useState<{ titleId: string; video?: string }>();

  useEffect(() => {
    // Turned off by the cleanup, so an answer that comes after a change of title or an unmount is
    // dropped.
    let current = true;
    preconnectYouTube();
    const find = async () => {
      const trailer = await source.getTrailer(titleId).catch(() => null);
      if (current && trailer) setFound({ titleId, video: trailerId(trailer) });
    };
    void find();
    return () => {
      current = false;
    };
  }, [source, titleId]);

  if (found?.titleId !== titleId || !found.video) return null;
  // The key gives another video a fresh frame and player state. Clearing `found` doesn't rerun the
  // lookup, so a failed video isn't tried again for the same title and source.
  return <Video key={found.video} {...props} video={found.video} onError={() => setFound(undefined)} />;
};

const styles = StyleSheet.create({
  box: { position: "absolute", left: 0, top: 0, overflow: "hidden", ...web({ transition: "opacity 400ms ease" }) },
});
