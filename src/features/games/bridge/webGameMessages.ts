/*
 * Serves web games that speak to the app: it starts them, keeps their values by key, shows their
 * scores and lets them leave. What `save` and `load` throw reaches the game as an error, through
 * whoever calls the handlers.
 */
import type { GameRun, MessageHandler } from "./GameRun";

/**
 * Saving and loading cut keys alike, so a key of 70 characters finds its value again under its
 * first 64.
 */
const LONGEST_KEY = 64;
const LONGEST_LABEL = 8;
const BEST = "__best";

const keepBest = async ({ game, source }: GameRun, score: number) => {
  // Without an answer, nobody knows whether it is the best.
  const best = await source.readGameSave(game.id, BEST);
  // The first score is written whatever it is; after that, 100 doesn't replace 100.
  if (typeof best !== "number" || score > best) await source.setGameSave(game.id, BEST, score);
};

/** What games ask for that were made for this app. */
export const WEB_GAME_MESSAGES = {
  ready: (_message, { game, userName, accent, started, post }) => {
    started();
    post({ type: "init", user: userName ? { name: userName } : null, gameId: game.id, accent });
  },

  save: async ({ key, value }, { game, source }) => {
    if (typeof key !== "string" || !key) throw new Error("A save needs a key.");
    await source.setGameSave(game.id, key.slice(0, LONGEST_KEY), value);
    return true;
  },

  load: ({ key }, { game, source }) => {
    if (typeof key !== "string") throw new Error("A load needs a key.");
    return source.readGameSave(game.id, key.slice(0, LONGEST_KEY));
  },

  score: ({ value, label }, run) => {
    // What isn't a number counts as 0.
    const score = Number(value) || 0;
    run.score(label ? `${score} ${String(label).slice(0, LONGEST_LABEL)}` : `${score}`);
    keepBest(run, score).catch(() => {});
  },

  exit: (_message, { exit }) => exit(),
} satisfies Record<string, MessageHandler>;
