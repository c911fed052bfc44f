// The page in which the companion plugin runs a library game. It talks with the app that frames it.
const GAME_ID = location.pathname.split("/").pop();
const APP = new URLSearchParams(location.search).get("appOrigin") ?? location.origin;
const LOOK_FOR_SAVES_MS = 2000;
/** Until then the game's memory holds what the start itself has written. */
const SETTLE_MS = 200;

const pause = (ms) => new Promise((resolve) => setTimeout(resolve, ms));

// ---- What it says to the app, and hears from it

const waiting = new Map();
let asked = 0;

const tell = (message) => parent.postMessage({ velmoria: 1, ...message }, APP);

const ask = (type, fields) =>
  new Promise((resolve) => {
    asked += 1;
    waiting.set(asked, resolve);
    tell({ type, requestId: asked, ...fields });
  });

const HEARD = {
  flush: ({ resume, resumeId }) => flush(resume, resumeId),
  resume: () => emulator?.play?.(),
};

addEventListener("message", ({ source, origin, data }) => {
  if (source !== parent || origin !== APP || data?.velmoria !== 1) return;
  if (data.type) return HEARD[data.type]?.(data);
  waiting.get(data.requestId)?.(data.value);
  waiting.delete(data.requestId);
});

// ---- The emulator

let emulator;
const game = () => emulator.gameManager;

const same = (one, other) => one?.length === other?.length && one.every((byte, index) => byte === other[index]);

/** The emulator itself can't name it before the game runs. */
const SAVE_FILE = `/data/saves/FCEUmm/${GAME_ID}.srm`;

const picture = async () => {
  const { blob } = await emulator.takeScreenshot("canvas", "png", 1);
  return new Uint8Array(await blob.arrayBuffer());
};

// ---- Saves

/** The last one that the app has taken, or that was there at the start. */
let known;
let sending = Promise.resolve();

/** The emulator doesn't tell when a game has saved. What the app couldn't take goes again the next time. */
const sendSave = () => {
  sending = sending.then(async () => {
    const save = game().getSaveFile();
    if (!save || same(save, known)) return;
    if (await ask("rom-save", { data: save, name: `${GAME_ID}.srm` })) known = save;
  });
  return sending;
};

const flush = async (resume, resumeId) => {
  if (known !== undefined) {
    await sendSave();
    if (resume) await ask("rom-resume", { data: game().getState(), shot: await picture().catch(() => undefined) });
  }
  if (resumeId) tell({ requestId: resumeId, value: true });
};

/** Snapshots of the user's own, in the slot that they have chosen in the emulator's settings. */
const useSlots = () => {
  const slot = () => emulator.getSettingValue("save-state-slot") ?? "1";
  const keep = async (to, data) => ask("rom-state", { slot: to, data, shot: await picture().catch(() => undefined) });
  const fetchState = async (from) => {
    const state = await ask("rom-load-state", { slot: from });
    if (state) game().loadState(state);
  };
  emulator.on("saveState", ({ state }) => keep(slot(), state));
  emulator.on("loadState", () => fetchState(slot()));
  game().quickSave = (to) => {
    keep(to, game().getState());
    return true;
  };
  game().quickLoad = fetchState;
};

// ---- The start

const start = async () => {
  const begun = await ask("rom-hello");
  const snapshot = begun?.resume ?? begun?.state;

  // It would ask for a newer emulator elsewhere.
  EmulatorJS.prototype.checkForUpdates = () => {};
  // Frames of another site may be refused both.
  Object.defineProperty(window, "localStorage", { value: null });
  Object.defineProperty(Navigator.prototype, "wakeLock", { value: undefined });

  emulator = new EmulatorJS("#game", {
    dataPath: new URL("files/", location.href).href,
    system: "nes",
    gameUrl: new URL(`files/${GAME_ID}.nes`, location.href).href,
    gameName: GAME_ID,
    startOnLoad: true,
    backgroundColor: "#000",
    disableDatabases: true,
    disableLocalStorage: true,
    // The app has a way out that saves first.
    buttonOpts: { exitEmulation: false },
    ...(snapshot && { loadState: snapshot }),
  });
  emulator.on("saveDatabaseLoaded", () => begun?.save && game().writeFile(SAVE_FILE, begun.save));
  emulator.on("start", async () => {
    useSlots();
    focusGame();
    await pause(SETTLE_MS);
    // A snapshot brings the save of its own time along; the one that was handed over is never older.
    if (snapshot && begun.save && !same(game().getSaveFile(), begun.save)) {
      game().writeFile(SAVE_FILE, begun.save);
      game().loadSaveFiles();
    }
    known = game().getSaveFile() ?? new Uint8Array();
    // Whoever leaves from now on finds the game where it was.
    parent.postMessage({ type: "velmoria:emulator-started" }, APP);
    setInterval(sendSave, LOOK_FOR_SAVES_MS);
  });
};

// ---- Keys

const focusGame = () => setTimeout(() => emulator?.elements?.parent?.focus());
addEventListener("focus", focusGame);

/** Escape, and Back on the remotes of televisions. */
const LEAVE = [27, 10009];
addEventListener("keydown", ({ keyCode }) => LEAVE.includes(keyCode) && tell({ type: "exit" }), true);

start();
