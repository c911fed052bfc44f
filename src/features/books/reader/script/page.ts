import type { ReaderCommand, ReaderLook, ReaderSetup } from "../page/readerPage";
import { barScripts } from "./barScripts";
import type { Rendition } from "./engine";
import { pointerTurn } from "./pointerTurns";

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
  await rendition?.settle();
  tell({ type: "settled" });
};

const run = (command: ReaderCommand) => {
  if (command.type === "look") applyLook(command.look);
  else if (command.type === "settle") void settle();
  else rendition?.[command.type]();
};

const listenToTouches = () => {
  const layer = document.getElementById("touch")!;
  let from: { x: number; y: number } | undefined;
  const toPoint = ({ clientX: x, clientY: y }: PointerEvent) => ({ x, y });
  layer.addEventListener("pointerdown", (event) => {
    from = toPoint(event);
  });
  layer.addEventListener("pointercancel", () => {
    from = undefined;
  });
  layer.addEventListener("pointerup", (event) => {
    const way = from && pointerTurn(from, toPoint(event), window.innerWidth);
    from = undefined;
    if (way) rendition?.[way]();
  });
  // The app's own window keeps the keys.
  layer.addEventListener("mousedown", (event) => event.preventDefault());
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
  });
  rendition = book;
  applyLook(setup.look);
  // The engine has resolved all addresses already.
  tell({ type: "outline", pages: book.pages, toc: book.toc, navPath: "" });
  const isShown = at !== undefined && (await book.showTarget(at).catch(() => false));
  if (!isShown) await book.showShare(progress);
  tell({ type: "open" });
};

barScripts(setup.fileUrl);
Object.assign(window, { velmoriaReader: run });
window.addEventListener("keydown", (event) => event.key.startsWith("Arrow") && event.preventDefault());
listenToTouches();
applyLook(setup.look);
open().catch((error) => tell({ type: "failed", reason: String(error?.message ?? error) }));
