/*
 * Sorts one message from a game: an answer goes to the waiter that holds its `requestId`, and a
 * request goes to the handler named by its `type`. What the handler returns or throws is posted
 * back under that same id.
 */
import { failureReason } from "../../../lib/failureReason";
import { isRecord } from "../../../lib/isRecord";
import type { GameMessage, GameRun, MessageHandler } from "./GameRun";
import { ROM_MESSAGES } from "./romMessages";
import { WEB_GAME_MESSAGES } from "./webGameMessages";

const HANDLERS: Readonly<Record<string, MessageHandler>> = { ...ROM_MESSAGES, ...WEB_GAME_MESSAGES };

/** These are told, and not asked. */
const WITHOUT_ANSWER = ["ready", "score", "exit"];

/** Does what a game's message asks for. */
export const handleGameMessage = async (received: unknown, run: GameRun): Promise<void> => {
  const message: GameMessage = isRecord(received) ? received : {};
  const { type, requestId } = message;
  // The emulator says this to every page that frames it.
  if (type === "velmoria:emulator-started") return run.started();
  if (message.velmoria !== 1) return;

  const waiter = requestId && !type ? run.waiters.get(requestId) : undefined;
  if (waiter) {
    // Removed before the call, so a second answer with this id finds no waiter and is dropped
    // below.
    run.waiters.delete(requestId);
    return waiter(message.value);
  }

  // Own names alone count: "toString" is inherited by the object and gets no handler.
  if (typeof type !== "string" || !Object.hasOwn(HANDLERS, type)) return;
  try {
    const value = await HANDLERS[type]!(message, run);
    if (!WITHOUT_ANSWER.includes(type)) run.post({ requestId, value });
  } catch (error) {
    run.post({ requestId, error: failureReason(error) });
  }
};
