/*
 * Draws the upper part of a preview as one link: art at the back, the trailer over it when one may
 * run, then the shade, the logo or name and the progress bar. The trailer reports through
 * `onReady` whether it is on show, and that alone decides whether the sound key is drawn. The mute
 * choice goes the other way, down as a prop, with a copy in a module variable that outlives each
 * preview.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { addressOf } from "../../navigation/routes/addressOf";
import { useSettings } from "../../source/SettingsProvider";
import { Art } from "../../ui/art/Art";
import { Keycap } from "../../ui/kit/Keycap";
import { LogoOrName } from "../../ui/kit/LogoOrName";
import { ProgressBar } from "../../ui/kit/ProgressBar";
import { Tap } from "../../ui/press/Tap";
import type { TapProps } from "../../ui/press/types";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { web } from "../../ui/theme/web";
import { cardPage } from "../cardPage";
import { watchedShare } from "../titleRules";
import type { HoverData } from "./hoverPreview";
import { PreviewTrailer } from "./PreviewTrailer";
import { useTrailersAllowed } from "./trailerConsent";

type PreviewPictureProps = {
  data: HoverData;
  width: number;
  height: number;
  /**
   * Milliseconds since the epoch at which the hover began, not when this component was mounted; it
   * goes to the trailer unchanged.
   */
  hoverAt: number;
  /** The preview is about to go, and its trailer with it. */
  ending: boolean;
  onOpen: () => void;
  /** The card's title menu opens here, too: the card itself lies beneath. */
  menu: Pick<TapProps, "onContextMenu" | "onLongPress" | "delayLongPress">;
};

// Whoever has turned the sound on hears the next trailer, too.
let startsMuted = true;

/** The upper part of a preview: the title's art and, once it plays, its trailer. */
export const PreviewPicture = ({ data, width, height, hoverAt, ending, onOpen, menu }: PreviewPictureProps) => {
  const { title, episode, image } = data;
  const settings = useSettings();
  const allowed = useTrailersAllowed();
  // The module variable is read only at mount, so a later change to it reaches a preview through
  // `setMuted` alone.
  const [muted, setMuted] = useState(startsMuted);
  const [playing, setPlaying] = useState(false);
  // Progress handed over by the card wins; the title's own counts only when the card gave none.
  const progress = data.progress ?? title.progress;
  // Settings that haven't arrived count as a yes, since only an explicit `false` turns trailers
  // off. Once `ending` is true the trailer unmounts, its cleanup reports `false`, and the sound
  // key goes with it.
  const hasTrailer = allowed && settings?.previewTrailers !== false && !episode && !ending;

  // Both writes are needed: the state redraws this preview, the module variable sets how the next
  // one starts.
  const switchSound = () => {
    startsMuted = !muted;
    setMuted(!muted);
  };

  // The sound key stands beside the link and not in it, so that no button is nested in a link.
  // Within the link, later children paint over earlier ones, which keeps the name and the bar
  // above the trailer.
  return (
    <Box style={{ height }}>
      <Tap
        {...menu}
        role="link"
        href={addressOf(cardPage(data))}
        accessibilityLabel={`Open ${title.name}`}
        onPress={onOpen}
        style={{ width, height }}
      >
        <Art uri={image || episode?.still || title.backdrop} width={width} height={height} priority />
        {hasTrailer && (
          <PreviewTrailer
            titleId={title.id}
            name={title.name}
            width={width}
            height={height}
            muted={muted}
            hoverAt={hoverAt}
            clean={settings?.trailerStart === "clean"}
            onReady={setPlaying}
          />
        )}
        <Box pointerEvents="none" style={styles.shade} />
        <Box pointerEvents="none" style={styles.name}>
          <LogoOrName
            logo={episode ? undefined : title.logo}
            name={title.name}
            art={{ width: Math.min(220, 0.55 * width), height: 56, fit: "contain", position: "left bottom" }}
          >
            <T size={20} weight="700" lines={2} shadow>
              {title.name}
            </T>
          </LogoOrName>
        </Box>
        {progress && <ProgressBar value={watchedShare(progress)} height={4} style={styles.progress} />}
      </Tap>
      {playing && (
        <Keycap
          testID="preview-sound"
          icon={muted ? "mute" : "volume"}
          size="sm"
          accessibilityLabel={muted ? "Trailer sound on" : "Trailer sound off"}
          onPress={switchSound}
          style={styles.sound}
        />
      )}
    </Box>
  );
};

const styles = StyleSheet.create({
  shade: {
    position: "absolute",
    left: 0,
    right: 0,
    bottom: 0,
    height: "60%",
    ...web({ backgroundImage: "linear-gradient(180deg, rgba(11,13,18,0), rgba(11,13,18,0.85))" }),
  },
  name: { position: "absolute", left: 14, right: 14, bottom: 12 },
  progress: { position: "absolute", left: 0, right: 0, bottom: 0, borderRadius: 0 },
  sound: { position: "absolute", top: 10, right: 10 },
});
