import type { Episode } from "../../source/contract/titles";
import { Keycap } from "../../ui/kit/Keycap";
import { ProgressBar } from "../../ui/kit/ProgressBar";
import { useTheme } from "../../ui/theme/appearance";
import type { Playhead } from "../contract/PlayerState";
import { useAtPlayhead } from "../engine/useAtPlayhead";
import { OfferCaption, OfferCard } from "./OfferCard";

type UpNextCardProps = {
  episode: Episode;
  controlsShown: boolean;
  autoplay: boolean;
  playhead: Playhead;
  duration: number;
  onPlay(): void;
  onHide(): void;
};

/** From how many seconds before the end on the next episode may be offered. */
export const UP_NEXT_SEC = 30;

/** Offers the next episode while the credits run. */
export const UpNextCard = (props: UpNextCardProps) => {
  const { episode, controlsShown, autoplay, playhead, duration, onPlay, onHide } = props;
  const { accent } = useTheme();
  const left = useAtPlayhead(playhead, (sec) => Math.max(0, duration - sec));
  return (
    <OfferCard
      label={`Up next: ${episode.name}`}
      caption={`UP NEXT · S${episode.seasonNumber} E${episode.number}`}
      aside={autoplay && <OfferCaption color={accent.color}>{`PLAYS IN ${Math.ceil(left)}S`}</OfferCaption>}
      picture={episode.still}
      progress={autoplay && <ProgressBar value={1 - left / UP_NEXT_SEC} height={4} />}
      name={episode.name}
      controlsShown={controlsShown}
      keys={
        <>
          <Keycap icon="play" label="Play now" variant="primary" grow preferFocus={!controlsShown} onPress={onPlay} />
          <Keycap label="Hide" onPress={onHide} />
        </>
      }
    />
  );
};
