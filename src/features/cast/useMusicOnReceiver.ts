import { useEffect, useEffectEvent, useRef } from "react";
import { googleCast } from "../../platform/receivers/googleCast";
import type { AudioReceiver } from "../../source/audio/AudioReceiver";
import { useAudio } from "../../source/audio/useAudio";
import type { CastDevice } from "../../source/contract/cast";
import type { Source } from "../../source/contract/Source";
import { useSource } from "../../source/SourceProvider";
import { songsOnGoogleCast } from "./google/songsOnGoogleCast";
import { useCast } from "./instances";

const receiverOf = (source: Source, { id, protocol }: Pick<CastDevice, "id" | "protocol">): AudioReceiver =>
  protocol === "googlecast"
    ? songsOnGoogleCast(source, googleCast)
    : {
        play: (itemIds, positionSec) => source.castSongs(id, { itemIds, positionSec }),
        command: (name, value) => source.castCommand(id, name, value),
        state: () => source.getCastState(id),
      };

/** The device that is cast to plays what is listened to, for as long as no film is cast there. */
export const useMusicOnReceiver = () => {
  const source = useSource();
  const playOn = useAudio((audio) => audio.playOn);
  const id = useCast(({ device, title }) => (title ? undefined : device?.id));
  const protocol = useCast(({ device }) => device?.protocol);
  const wasThere = useRef(false);
  const move = useEffectEvent(() => {
    if (id && protocol) playOn(receiverOf(source, { id, protocol }));
    else if (wasThere.current) playOn(undefined, true);
    wasThere.current = id !== undefined;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it moves with the device alone
  useEffect(() => move(), [id]);
};
