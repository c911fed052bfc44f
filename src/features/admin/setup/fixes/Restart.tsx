/*
 * Restarts Jellyfin after asking the server whether that would interrupt anyone. ask goes straight
 * on when nobody is watching and nothing records; otherwise it shows a warning that needs another
 * key. follow waits for the outcome: true leads to a new check and back to idle, false to the slow
 * phase with a retry, and an error to idle with a problem. The promise is reached through
 * useOngoing under "restart", so a view mounted later can join it.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { failureSentence } from "../../../../lib/failureReason";
import type { ServerUse } from "../../../../source/contract/serverSetup";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { Keycap } from "../../../../ui/kit/Keycap";
import { useSetup } from "../SetupContext";
import { useOngoing } from "../useOngoing";
import { FixBox } from "./FixBox";

type Phase = "idle" | "asking" | "warning" | "restarting" | "slow";

export const RESTARTING = "Restarting Jellyfin. This page checks again when it's back.";

const LEAD = "Jellyfin needs a restart to finish. Playback stops for everyone for a minute or two.";

const peopleWatching = (count: number) => (count === 1 ? "1 person is watching" : `${count} people are watching`);
const endsRecordings = (count: number) =>
  count === 1
    ? "1 recording is running. A restart ends that for good."
    : `${count} recordings are running. A restart ends them for good.`;

/**
 * With 1 person and 0 recordings the second entry is false and drops out, which leaves "1 person
 * is watching. A restart stops their playback for a minute or two. Restart anyway?"
 */
const warningOf = ({ people, recordings }: ServerUse) =>
  [
    people > 0 && `${peopleWatching(people)}. A restart stops their playback for a minute or two.`,
    recordings > 0 && endsRecordings(recordings),
    "Restart anyway?",
  ]
    .filter(Boolean)
    .join(" ");

/** Restarts the media server, and asks first where that would interrupt somebody. */
export const Restart = ({ lead = LEAD }: { lead?: string }) => {
  const { server, check } = useSetup();
  const ongoing = useOngoing<boolean>("restart");
  const [phase, setPhase] = useState<Phase>(ongoing.current() ? "restarting" : "idle");
  const [warning, setWarning] = useState("");
  const [problem, setProblem] = useState<string>();

  const fail = (error: unknown) => {
    setProblem(failureSentence(error));
    setPhase("idle");
  };

  // Takes a promise and starts nothing itself, so it serves a new restart, a retry and one found
  // on mount alike.
  const follow = async (restart: Promise<boolean>) => {
    setPhase("restarting");
    setProblem(undefined);
    try {
      if (!(await restart)) return setPhase("slow");
      await check();
      setPhase("idle");
    } catch (error) {
      fail(error);
    }
  };

  const join = useEffectEvent(() => {
    const current = ongoing.current();
    if (current) follow(current);
  });
  useEffect(() => join(), []);

  const restart = () => follow(ongoing.run(() => server.restart()));

  const ask = async () => {
    setPhase("asking");
    setProblem(undefined);
    try {
      const inUse = await server.inUse();
      // The restart isn't awaited inside this try, but follow catches its own errors, so they
      // still reach the problem text.
      if (inUse.people + inUse.recordings === 0) return restart();
      setWarning(warningOf(inUse));
      setPhase("warning");
    } catch (error) {
      fail(error);
    }
  };

  if (phase === "warning") {
    return (
      <FixBox text={warning}>
        <KeyRow gap={10}>
          {/* A button of its own: a second press on the one that asked must not answer as well. */}
          <Keycap key="anyway" size="sm" variant="danger" label="Restart anyway" onPress={restart} />
          <Keycap size="sm" label="Not now" preferFocus onPress={() => setPhase("idle")} />
        </KeyRow>
      </FixBox>
    );
  }
  // Retry waits for the server again and doesn't send another restart. It runs under the same key,
  // and follow reads its result in the same way.
  if (phase === "slow") {
    return (
      <FixBox text="Jellyfin hasn't come back yet.">
        <KeyRow>
          <Keycap
            size="sm"
            variant="primary"
            label="Retry"
            preferFocus
            onPress={() => follow(ongoing.run(() => server.waitForServer()))}
          />
        </KeyRow>
      </FixBox>
    );
  }
  // Covers idle, asking and restarting. The key is disabled while asking too, so a second press
  // can't ask again. A lead of the caller's own also makes the key ask for focus.
  return (
    <FixBox text={phase === "restarting" ? RESTARTING : lead} problem={problem}>
      <KeyRow>
        <Keycap
          size="sm"
          variant="primary"
          name="restart"
          label={phase === "idle" ? "Restart Jellyfin" : "Restarting…"}
          disabled={phase !== "idle"}
          preferFocus={lead !== LEAD}
          onPress={ask}
        />
      </KeyRow>
    </FixBox>
  );
};
