import { memo, type ReactNode, useEffect, useState } from "react";
import { StyleSheet, View } from "react-native";
import { Glass } from "../../../../ui/kit/Glass";
import { useVideoSize } from "../../../../ui/overVideo/useVideoSize";
import { T } from "../../../../ui/primitives/T";
import { SUBTITLE_FONTS } from "../../../../ui/subtitles/subtitleFonts";
import {
  evenLines,
  subtitleBackdropColor,
  subtitleEdge,
  subtitlePixelSize,
} from "../../../../ui/subtitles/subtitleLook";
import type { SubtitleStyle } from "../../../../ui/subtitles/subtitleStyle";
import type { VideoRef } from "../../engine/PlayerState";
import type { SubtitleCue } from "../fileCues/SubtitleCue";
import { followVideo } from "./followVideo";
import { isSameList } from "./isSameList";
import { overlayStyle } from "./overlayStyle";
import { type Stage, useStage } from "./useStage";

/** The cues of a subtitle file that are due at the playhead. A sign and what is said over it are there together. */
const useDueCues = (cues: readonly SubtitleCue[], videoRef: VideoRef): readonly SubtitleCue[] => {
  const [shown, show] = useState<readonly SubtitleCue[]>([]);
  useEffect(() => {
    let seen = -1;
    return followVideo(videoRef, (sec) => {
      if (sec === seen) return;
      seen = sec;
      const due = cues.filter(({ start, end }) => start <= sec && sec < end);
      show((before) => (isSameList(before, due) ? before : due));
    });
  }, [cues, videoRef]);
  return shown;
};

/** From the player's lower edge, on a screen of the usual height. */
const BOTTOM = { low: 30, default: 60, raised: 140 };
const USUAL_HEIGHT = 720;
const PHONE_SCALE = 0.7;

/** Larger screens are looked at from further away, whether a film fills them or leaves bars. */
const scaleOf = ({ view: { width, height } }: Stage) => Math.max(1, Math.min(height, (width * 9) / 16) / USUAL_HEIGHT);

/** Enough for a few lines and the controls. */
const ROOM_BELOW = 200;

/** On a phone held upright the text stands right under the picture, not at the far end of the screen. */
const placeOf = ({ picture, below }: Stage, bottom: number) =>
  below > ROOM_BELOW ? { top: picture.top + picture.height + 12 } : { bottom };

type FileCueOverlayProps = {
  cues: readonly SubtitleCue[];
  videoRef: VideoRef;
  look: SubtitleStyle;
  /** What the controls cover from below. */
  covered: number;
  /** Where the text begins while they leave no room below. */
  top: number | undefined;
};

/** Draws the cues of a subtitle file, each in one box. */
export const FileCueOverlay = memo(({ cues, videoRef, look, covered, top }: FileCueOverlayProps) => {
  const due = useDueCues(cues, videoRef);
  const { phone } = useVideoSize();
  const { stage, onLayout } = useStage(videoRef);
  const scale = scaleOf(stage);
  const place = top === undefined ? placeOf(stage, Math.max(BOTTOM[look.position] * scale, covered)) : { top };
  return (
    <View style={overlayStyle} onLayout={onLayout}>
      <View style={[styles.place, place]}>
        {due.map(({ start, end, text }) => (
          <Backdrop key={`${start} ${end} ${text}`} look={look}>
            <T
              size={subtitlePixelSize(look.size) * scale * (phone ? PHONE_SCALE : 1)}
              color={look.color}
              style={[
                styles.text,
                { fontFamily: SUBTITLE_FONTS[look.font] },
                subtitleEdge(look.edge),
                look.background === "none" && evenLines,
              ]}
            >
              {text}
            </T>
          </Backdrop>
        ))}
      </View>
    </View>
  );
});

const Backdrop = ({ look, children }: { look: SubtitleStyle; children: ReactNode }) =>
  look.background === "glass" ? (
    <Glass live alpha={look.opacity} blur={16} radius={10} padding={0} style={styles.box}>
      {children}
    </Glass>
  ) : (
    <View style={[styles.box, { backgroundColor: subtitleBackdropColor(look) }]}>{children}</View>
  );

const styles = StyleSheet.create({
  place: { position: "absolute", left: 24, right: 24, alignItems: "center", gap: 4 },
  box: { maxWidth: "100%", borderRadius: 10 },
  text: { paddingVertical: 4, paddingHorizontal: 14, textAlign: "center" },
});
