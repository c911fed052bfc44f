/*
 * Holds the state of one played game between its page and the app. Messages from the page arrive
 * at onMessage, which passes them on with a GameRun made of the current state and setters;
 * messages to the page go out through post. For a ROM with cloud saves, exit first asks the page
 * for a resume point and waits for its upload, within a time limit.
 */
import { useEffect, useRef, useState } from "react";
import { createQueue } from "../../lib/createQueue";
import { pause } from "../../lib/pause";
import { useRouter } from "../../navigation/Router";
import { useSession } from "../../source/hooks/useSession";
import { useSource } from "../../source/SourceProvider";
import { useTheme } from "../../ui/theme/appearance";
import type { GameRun, SaveStatusLine } from "../bridge/GameRun";
import type { GameKind } from "../bridge/gameHostHtml";
import { handleGameMessage } from "../bridge/handleGameMessage";
import { useFindGame } from "./useFindGame";

type GameSessionOptions = {
  kind: GameKind;
  id: string;
  startState?: number;
  startResume?: boolean;
  post: (message: object) => void;
};

/** How long a game that is left may take to save where the user is. */
const LEAVING_MS = 8000;

/** One run of a game: what it asks for, what it tells, and how it is left. */
export const useGameSession = ({ kind, id, startState, startResume, post }: GameSessionOptions) => {
  const source = useSource();
  const { back } = useRouter();
  const { accent } = useTheme();
  const userName = useSession()?.userName;
  const found = useFindGame(kind, id);
  const { data, game } = found;
  const [started, setStarted] = useState(false);
  const [stopped, setStopped] = useState(false);
  const [saveStatus, setSaveStatus] = useState<SaveStatusLine>();
  const [lastScore, setLastScore] = useState<string>();
  // Made once and kept across renders, so that exit and the message handlers share the same
  // waiters and the same uploads.
  const [run] = useState(() => ({ waiters: new Map<unknown, (value: unknown) => void>(), uploads: createQueue() }));
  const leaving = useRef(false);
  const here = useRef(true);

  useEffect(() => {
    // Set again here because React may run the cleanup and then the effect once more for the same
    // component.
    here.current = true;
    return () => {
      here.current = false;
    };
  }, []);

  const cloud = kind === "rom" && data?.saves === true;

  const exit = async () => {
    // The wait in exit can outlast the page; going back then would move the user away from
    // wherever they are by now.
    const leave = () => here.current && back({ name: "games" });
    // There is nothing to save before the start or after a stop. A second press during the wait
    // leaves at once.
    if (!cloud || !started || stopped || leaving.current) return leave();
    leaving.current = true;
    const resumeId = `leave-${Date.now()}`;
    // The waiter is in place before the post, so that even an immediate reply finds it.
    const replied = new Promise((resolve) => run.waiters.set(resumeId, resolve));
    post({ type: "flush", resume: true, resumeId });
    setSaveStatus({ text: "SAVING WHERE YOU ARE…" });
    // After the reply, an empty job goes through uploads to wait for the writes queued before it.
    // A page that never answers holds the user for 8 seconds at most.
    await Promise.race([replied.then(() => run.uploads(() => {})), pause(LEAVING_MS)]);
    leave();
  };

  const onMessage = (message: unknown) => {
    if (!game) return;
    const options: GameRun = {
      ...run,
      kind,
      game,
      source,
      cloud,
      userName,
      accent: accent.color,
      startState,
      startResume,
      post,
      started: () => setStarted(true),
      stopped: () => setStopped(true),
      saveStatus: setSaveStatus,
      score: setLastScore,
      exit,
    };
    void handleGameMessage(message, options);
  };

  const hidden = (isHidden: boolean) => {
    if (!isHidden) post({ type: "resume" });
    else post(kind === "rom" ? { type: "flush", resume: true } : { type: "pause" });
  };

  return {
    ...found,
    url: game?.playUrl,
    started,
    markStarted: () => setStarted(true),
    stopped,
    markStopped: () => setStopped(true),
    saveStatus,
    lastScore,
    exit,
    onMessage,
    hidden,
  };
};
