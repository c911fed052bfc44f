/*
 * Keeps the state of one game run and carries messages between the game and the app. What the game
 * sends goes to `handleGameMessage` with callbacks that set this state; what the app wants goes
 * out through `post`. While a library game with saves in the account is running, leaving first
 * asks it to flush, and `run.waiters` holds the promise for its reply. A second `exit` during that
 * wait ends it early.
 */
import { useEffect, useRef, useState } from "react";
import { createQueue } from "../../../lib/createQueue";
import { wait } from "../../../lib/wait";
import { useRouter } from "../../../navigation/Router";
import { useBeforeLeaving } from "../../../navigation/useBeforeLeaving";
import { page } from "../../../platform/page";
import { useSession } from "../../../source/hooks/useSession";
import { useSource } from "../../../source/SourceProvider";
import { takeKeysBack } from "../../../ui/spatial/takeKeysBack";
import { useTheme } from "../../../ui/theme/appearance";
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
const STEP_MS = 1000;

/** One run of a game: what it asks for, what it tells, and how it is left. */
export const useGameSession = ({ kind, id, startState, startResume, post }: GameSessionOptions) => {
  const source = useSource();
  const { back } = useRouter();
  const { accent } = useTheme();
  const userName = useSession()?.userName;
  const { phase, game, saves } = useFindGame(kind, id);
  const [started, setStarted] = useState(false);
  const [stopped, setStopped] = useState(false);
  const [saveStatus, setSaveStatus] = useState<SaveStatusLine>();
  const [lastScore, setLastScore] = useState<string>();
  // Kept in a state that is never set, so every render and every message shares one map and one
  // queue. A reply may come many renders after its waiter was added.
  const [run] = useState(() => ({ waiters: new Map<unknown, (value: unknown) => void>(), uploads: createQueue() }));
  const exitedAt = useRef(0);
  const [address] = useState(() => page.location?.hash);
  const leaveNow = useRef<() => void>(undefined);

  // `saves` is undefined until the game is found, which counts as no.
  const cloud = kind === "rom" && saves === true;

  const saveBeforeLeaving = async () => {
    const resumeId = `leave-${Date.now()}`;
    // The waiter stands in the map before the message is posted, so a quick reply finds it.
    const replied = new Promise((resolve) => run.waiters.set(resumeId, resolve));
    const hurried = new Promise<void>((resolve) => {
      leaveNow.current = resolve;
    });
    post({ type: "flush", resume: true, resumeId });
    setSaveStatus({ text: "SAVING WHERE YOU ARE…" });
    // After the reply an empty task joins the upload queue, so uploads queued before it go first.
    // A second press or 8000 ms ends the wait too.
    await Promise.race([replied.then(() => run.uploads(() => {})), hurried, wait(LEAVING_MS)]);
    leaveNow.current = undefined;
  };
  useBeforeLeaving(saveBeforeLeaving, cloud && started && !stopped);

  /** Whoever asks again while the game still saves doesn't want to wait. */
  const exit = () => {
    if (leaveNow.current) return leaveNow.current();
    // Whoever has gone elsewhere meanwhile stays there.
    if (page.location?.hash !== address) return;
    // The way back takes a moment, and a second press in it isn't meant for the page before.
    if (Date.now() - exitedAt.current < STEP_MS) return;
    // It starts at 0, so the first press passes; one 400 ms later is below 1000 and is dropped.
    exitedAt.current = Date.now();
    back({ name: "games" });
  };

  useEffect(() => takeKeysBack(() => setSaveStatus({ text: "BACK LEAVES THE GAME · ANY OTHER KEY PLAYS ON" })), []);

  // Messages that come before the game is found are dropped, as there is nothing to handle them
  // for.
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

  // A library game is asked to save where it is, since it may not be shown again; a web game only
  // pauses.
  const hidden = (isHidden: boolean) => {
    if (!isHidden) post({ type: "resume" });
    else post(kind === "rom" ? { type: "flush", resume: true } : { type: "pause" });
  };

  return {
    phase,
    game,
    url: phase === "found" ? game?.playUrl : undefined,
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
