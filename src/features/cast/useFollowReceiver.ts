import { useEffect } from "react";
import { googleCast } from "../../platform/receivers/googleCast";
import { useSession } from "../../source/hooks/useSession";
import { personOf } from "../../source/personOf";
import { useSource } from "../../source/SourceProvider";
import { goesOnFor } from "./castTexts";
import { followSession } from "./followSession";
import { followGoogleCast } from "./google/followGoogleCast";
import { googlePlayback } from "./google/instances";
import { cast, useCast } from "./instances";

const CLOCK_MS = 1000;

const tick = () =>
  useCast.setState(({ positionSec, durationSec }) => ({
    positionSec: Math.min(positionSec + 1, durationSec || Number.POSITIVE_INFINITY),
  }));

/** Another app of one user's isn't another user's to steer, and a receiver in the room goes on as it was. */
const useNewProfile = () => {
  const session = useSession();
  const person = personOf(session);
  // biome-ignore lint/correctness/useExhaustiveDependencies: only another person counts, no other change of theirs
  useEffect(() => {
    const { device, viewer: before } = useCast.getState();
    useCast.setState({ viewer: session });
    if (!before || personOf(before) === person) return;
    useCast.setState({ songs: undefined });
    if (!device) return;
    if (device.protocol === "session") cast.loseReceiver((name) => goesOnFor(name, before.userName));
    else cast.showNotice(goesOnFor(device.name, before.userName));
    useCast.setState({ pending: null, ...(device.protocol === "session" && { title: null }) });
  }, [person]);
};

/** Keeps what is shown of the receiver in step with it. */
export const useFollowReceiver = () => {
  const source = useSource();
  const sessionId = useCast(({ device }) => (device?.protocol === "session" ? device.id : undefined));
  const moves = useCast(({ device, playing, outOfSight }) => device !== null && playing && !outOfSight);
  useNewProfile();

  useEffect(() => followGoogleCast(source, cast, googleCast, googlePlayback), [source]);

  useEffect(() => (sessionId === undefined ? undefined : followSession(source, cast, sessionId)), [source, sessionId]);

  useEffect(() => {
    if (!moves) return;
    const timer = setInterval(tick, CLOCK_MS);
    return () => clearInterval(timer);
  }, [moves]);
};
