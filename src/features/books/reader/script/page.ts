/*
 * Connects the app with the book shown in its page. The setup is read from the document and the
 * book opened from its file; commands, touches and keys then reach the rendition, whose news goes
 * back to the app as JSON messages. Listeners stand before loading starts, so the rendition may
 * still be missing: a look is then kept in the setup, while turns and jumps are dropped.
 */
import { KEY_TURNS, type ReaderCommand, type ReaderLook, type ReaderSetup } from "../page/readerPage";
import { barScripts } from "./barScripts";
import type { Rendition } from "./engine";
import { isTap, type Point, pointerTurn } from "./pointerTurns";

/** Set by the scripts before this one. */
declare const velmoriaBook: typeof import("./engine");
declare const velmoriaToApp: (text: string) => void;

const tell = (message: object) => velmoriaToApp(JSON.stringify(message));

const setup: ReaderSetup = JSON.parse(document.getElementById("reader-setup")!.textContent!);
let rendition: Rendition | undefined;

/** One that arrives while the book is loading is the one that it opens in. */
const applyLook = (look: ReaderLook) => {
  setup.look = look;
  document.body.style.background = look.background;
  rendition?.setLook(look);
};

const settle = async () => {
  // Answered even while no book is loaded, so that whoever asked isn't left waiting.
  await rendition?.settle();
  tell({ type: "settled" });
};

const run = (command: ReaderCommand) => {
  if (command.type === "look") applyLook(command.look);
  else if (command.type === "settle") void settle();
  else if (command.type === "return") rendition?.comeBack();
  else if (command.type === "show") rendition?.reopen(command.share);
  else rendition?.turn(command.way);
};

const listenToTouches = () => {
  const layer = document.getElementById("touch")!;
  let from: Point | undefined;
  const toPoint = ({ clientX: x, clientY: y }: PointerEvent): Point => ({ x, y });
  layer.addEventListener("pointerdown", (event) => {
    // A second finger makes a pinch of it.
    from = event.isPrimary && event.button === 0 ? toPoint(event) : undefined;
  });
  layer.addEventListener("pointercancel", () => {
    from = undefined;
  });
  layer.addEventListener("pointerup", (event) => {
    const to = toPoint(event);
    // Links come first, and a tap that followed one turns no page, even at the edge. A level swipe
    // from x = 200 to 150 is no tap, so it skips the links and turns to the right.
    const isFollowed = from && isTap(from, to) && rendition?.followLinkAt(to);
    const way = from && !isFollowed && pointerTurn(from, to, window.innerWidth);
    from = undefined;
    if (way) rendition?.turn(way);
  });
  // The app's own window keeps the keys.
  layer.addEventListener("mousedown", (event) => event.preventDefault());
};

/** The app's window doesn't hear the keys while the focus is in here, or in the book's text. */
const answerKey = (event: KeyboardEvent) => {
  if (event.altKey || event.ctrlKey || event.metaKey) return;
  if (event.key === "Escape" && !event.repeat) tell({ type: "escape" });
  const way = KEY_TURNS[event.key];
  if (way) rendition?.turn(way);
  // Arrows that turn nothing are held back too, or the browser could scroll by them.
  if (event.key.startsWith("Arrow") || way) event.preventDefault();
};

const open = async () => {
  const { fileUrl, progress, at, spread, locationChars } = setup;
  const reply = await fetch(fileUrl);
  if (!reply.ok) throw new Error(`HTTP ${reply.status}`);
  const book = await velmoriaBook.openBook(new Uint8Array(await reply.arrayBuffer()), {
    element: document.getElementById("book")!,
    spread,
    locationChars,
    onPage: (percentage, turned) => tell({ type: "progress", percentage, turned }),
    onAside: (open) => tell({ type: "aside", open }),
    onKey: answerKey,
  });
  rendition = book;
  // Needed again, as a look that came during loading found no rendition to set.
  applyLook(setup.look);
  // The engine has resolved all addresses already.
  tell({ type: "outline", pages: book.pages, toc: book.toc, navPath: "" });
  // A place that fails or answers false gives way to the saved progress.
  const isShown = at !== undefined && (await book.showTarget(at).catch(() => false));
  if (!isShown) await book.showShare(progress);
  tell({ type: "open", rtl: book.rtl });
};

barScripts(setup.fileUrl);
Object.assign(window, { velmoriaReader: run });
window.addEventListener("keydown", answerKey);
listenToTouches();
applyLook(setup.look);
// The message goes out unchanged, as the app compares the reason with COPY_PROTECTED.
open().catch((error) => tell({ type: "failed", reason: String(error?.message ?? error) }));
