import { useEffect, useEffectEvent, useRef } from "react";
import { useAudio } from "../../source/audio/useAudio";
import { useCast } from "./instances";

/** Another app of the user's plays what is listened to, for as long as no film is cast there. */
export const useMusicOnReceiver = () => {
  const deviceId = useCast(({ device, title }) => (device?.protocol === "session" && !title ? device.id : undefined));
  const isTaken = useCast(({ title }) => title !== null);
  const playOn = useAudio((audio) => audio.playOn);
  const wasThere = useRef(false);
  const move = useEffectEvent(() => {
    if (deviceId || wasThere.current) playOn(deviceId, isTaken);
    wasThere.current = deviceId !== undefined;
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: it moves with the device alone
  useEffect(() => move(), [deviceId]);
};
