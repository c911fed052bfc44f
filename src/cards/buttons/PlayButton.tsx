/*
 * Draws the Play key and lets the server prepare before the press is complete. A pointer that
 * rests on the key, or the start of a press, calls `prepare`; the full press only navigates and
 * waits for no answer. Both go by `playRoute`, so what is prepared is the title and episode that
 * will be played.
 */
import { useEffect, useRef } from "react";
import type { StyleProp, ViewStyle } from "react-native";
import { useRouter } from "../../navigation/Router";
import { useQualityStore } from "../../source/playbackRules/instances";
import { useSource } from "../../source/SourceProvider";
import { getVersionChoice } from "../../source/versionChoices";
import { Keycap } from "../../ui/kit/Keycap";
import { useLayout } from "../../ui/metrics/useLayout";
import { playComing, playLabel, playRoute } from "../titleRules";
import type { TitleButtonProps } from "./TitleButtonProps";

/** A pointer that leaves sooner was on its way elsewhere. */
const REST_MS = 100;

type PlayButtonProps = Omit<TitleButtonProps, "size"> & { style?: StyleProp<ViewStyle> };

/** Plays the title that a page is about. The server gets ready while the button is still being pressed. */
export const PlayButton = ({ title, passing = false, preferFocus = true, style }: PlayButtonProps) => {
  const { navigate } = useRouter();
  const { phone } = useLayout();
  const source = useSource();
  const waits = playComing(title);
  const label = playLabel(title, phone);

  const resting = useRef<ReturnType<typeof setTimeout>>(undefined);
  const leave = () => clearTimeout(resting.current);
  // Without this a timer could still fire after the key is gone and prepare something nobody is
  // looking at.
  useEffect(() => () => clearTimeout(resting.current), []);

  const prepare = () => {
    // A press within the first 100 ms drops the waiting timer, or the same request would go out a
    // second time.
    leave();
    const { id, episodeId } = playRoute(title);
    // Quality and version are read at this moment, so a choice made after the last draw still
    // counts.
    const { quality } = useQualityStore.getState();
    const options = { episodeId, versionId: getVersionChoice(id, episodeId), quality };
    // What fails is asked for again by the press.
    source.preparePlayback(id, options).catch(() => {});
  };

  return (
    <Keycap
      name="play"
      variant="primary"
      size="lg"
      icon="play"
      label={label}
      accessibilityLabel={passing ? `${label} ${title.name}` : undefined}
      disabled={waits}
      grow={phone}
      preferFocus={preferFocus && !waits}
      style={style}
      onHoverIn={() => {
        resting.current = setTimeout(prepare, REST_MS);
      }}
      onHoverOut={leave}
      onPressIn={prepare}
      onPress={() => navigate(playRoute(title))}
    />
  );
};
