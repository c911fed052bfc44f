import { useEffect, useEffectEvent, useRef } from "react";
import { googleCast } from "../../platform/receivers/googleCast";
import type { AudioReceiver } from "../../source/audio/AudioReceiver";
import { useAudio } from "../../source/audio/useAudio";
import type { CastDevice } from "../../source/contract/cast";
import type { Source } from "../../source/contract/Source";
import { useSession } from "../../source/hooks/useSession";
import { personOf } from "../../source/personOf";
import { useSource } from "../../source/SourceProvider";
import { songsOnGoogleCast } from "./google/songsOnGoogleCast";
import { cast, useCast } from "./instances";

const songsOnSession = (source: Source, id: string): AudioReceiver => {
  /** The server doesn't know the device any more. */
  const unlessGone = (error: { status?: number }) => {
    if (error?.status !== 404) throw error;
    if (useCast.getState().device?.id === id) cast.missReceiver();
  };
  return {
    play: (itemIds, positionSec) => source.castSongs(id, { itemIds, positionSec }).catch(unlessGone),
    command: (name, value) => source.castCommand(id, name, value).catch(unlessGone),
    state: () => source.getCastState(id),
  };
};

const receiverOf = (source: Source, { id, protocol }: Pick<CastDevice, "id" | "protocol">): AudioReceiver => {
  const receiver = protocol === "googlecast" ? songsOnGoogleCast(source, googleCast) : songsOnSession(source, id);
  return {
    ...receiver,
    sent: useCast.getState().songs,
    play(songs, positionSec) {
      useCast.setState({ songs });
      return receiver.play(songs, positionSec);
    },
  };
};

/** The device that is cast to plays what is listened to, for as long as no film is cast there. A Jam is heard here. */
export const useMusicOnReceiver = () => {
  const source = useSource();
  const playOn = useAudio((audio) => audio.playOn);
  const inJam = useAudio((audio) => audio.jam !== null);
  const id = useCast(({ device, title }) => (title || inJam ? undefined : device?.id));
  const protocol = useCast(({ device }) => device?.protocol);
  const wasThere = useRef(false);
  const move = useEffectEvent(() => {
    if (id && protocol) playOn(receiverOf(source, { id, protocol }));
    else if (wasThere.current) playOn(undefined, true);
    wasThere.current = id !== undefined;
  });
  const person = personOf(useSession());
  // biome-ignore lint/correctness/useExhaustiveDependencies: it moves with the device, and begins anew with each person
  useEffect(() => move(), [id, person]);
};
