import { PAGE_SCRIPTS } from "virtual:reader-scripts";
import { useEffect, useEffectEvent, useMemo, useRef, useState } from "react";
import { within } from "../../../lib/within";
import { useBeforeLeaving } from "../../../navigation/useBeforeLeaving";
import type { HostedPageHandle } from "../../../platform/hostedPage/types";
import { listenToPage } from "../../../platform/page";
import type { Book } from "../../../source/contract/books";
import { useAppVisible } from "../../../source/hooks/useAppVisible";
import { useSource } from "../../../source/SourceProvider";
import { useLayout } from "../../../ui/metrics/useLayout";
import { closeTopLayer } from "../../../ui/overlays/openLayers";
import { COPY_PROTECTED, type ReaderCommand, type ReaderLook, type Turn } from "./page/readerPage";
import { pageBaseUrl, readerPageHtml } from "./page/readerPageHtml";
import { readPageMessage } from "./page/readPageMessage";
import { BOOK_OPEN_TIMEOUT_MS, EPUB_LOCATION_CHARS, openingShare } from "./readerLooks";

type ReaderPhase = "opening" | "open" | "slow" | "sealed" | "failed";

type EpubPageOptions = { book: Book; fileUrl: string; at?: string; look: ReaderLook };

/** A page of a phone that the system has stopped tells nothing any more. */
const SETTLE_MS = 1000;

/** Servers round. */
const SAME_SHARE = 0.0001;

const ignore = () => {};

/** The page that shows the book: what it is made of, how far it is, and what can be asked of it. */
export const useEpubPage = ({ book, fileUrl, at, look }: EpubPageOptions) => {
  const source = useSource();
  const { phone } = useLayout();
  const page = useRef<HostedPageHandle>(null);
  const [phase, setPhase] = useState<ReaderPhase>("opening");
  const [progress, setProgress] = useState(book.progress);
  const [rtl, setRtl] = useState(false);
  const [aside, setAside] = useState(false);
  /** Where the reader has gone since the book was opened. */
  const reached = useRef<number>(undefined);

  // A look or a place that changes later is told to the page, which would otherwise open the book again.
  // biome-ignore lint/correctness/useExhaustiveDependencies: written once for each file
  const html = useMemo(
    () =>
      readerPageHtml(PAGE_SCRIPTS, {
        fileUrl,
        progress: openingShare(book.progress),
        ...(at !== undefined && { at }),
        look,
        spread: phone ? "none" : "auto",
        locationChars: EPUB_LOCATION_CHARS,
      }),
    [fileUrl],
  );

  const send = (command: ReaderCommand) => page.current?.call("velmoriaReader", JSON.stringify(command));

  const { text, background, fontSize } = look;
  const openedIn = useRef(look);
  const sendLook = useEffectEvent((changed: ReaderLook) => {
    const { current } = openedIn;
    const isOpened =
      current.text === changed.text &&
      current.background === changed.background &&
      current.fontSize === changed.fontSize;
    openedIn.current = changed;
    if (!isOpened) send({ type: "look", look: changed });
  });
  useEffect(() => sendLook({ text, background, fontSize }), [text, background, fontSize]);

  useEffect(() => {
    if (phase !== "opening") return;
    const timer = setTimeout(() => setPhase("slow"), BOOK_OPEN_TIMEOUT_MS);
    return () => clearTimeout(timer);
  }, [phase]);

  const onSettled = useRef(ignore);
  // Whoever turns a page and closes the book at once goes on at that page.
  const settle = () =>
    within(
      SETTLE_MS,
      new Promise<void>((resolve) => {
        onSettled.current = resolve;
        send({ type: "settle" });
      }),
    );
  useBeforeLeaving(settle, phase === "open");

  const save = useEffectEvent(() => {
    if (reached.current !== undefined) void source.setBookProgress(book.id, reached.current).catch(ignore);
  });
  useEffect(() => {
    const stopListening = listenToPage("pagehide", () => save());
    return () => {
      stopListening();
      save();
    };
  }, []);

  /** A book that lies open on a tablet goes on where its reader is by then. */
  const catchUp = useEffectEvent(async () => {
    const isLook = at !== undefined && reached.current === undefined;
    if (phase !== "open" || isLook) return;
    const here = reached.current ?? book.progress;
    const there = (await source.getBook(book.id)).progress;
    const isSame = Math.abs(there - here) < SAME_SHARE;
    // A page may have been turned meanwhile. Marks made elsewhere close no book.
    if (isSame || (reached.current ?? book.progress) !== here || there <= 0 || there >= 1) return;
    reached.current = there;
    send({ type: "show", share: there });
  });
  const visible = useAppVisible();
  useEffect(() => {
    // A phone that is locked tells nothing later.
    if (visible) void catchUp().catch(ignore);
    else save();
  }, [visible]);

  const hear = (text: string) => {
    const message = readPageMessage(text);
    if (message?.type === "open") setPhase("open");
    if (message?.type === "failed") setPhase(message.reason === COPY_PROTECTED ? "sealed" : "failed");
    if (message?.type === "escape") closeTopLayer();
    if (message?.type === "open") setRtl(message.rtl);
    if (message?.type === "aside") setAside(message.open);
    if (message?.type === "settled") onSettled.current();
    if (message?.type === "outline") void source.saveBookOutline(book.id, message.outline).catch(ignore);
    if (message?.type !== "progress") return;
    const { percentage, turned } = message;
    setProgress(percentage);
    // A look at a chapter isn't reading it. Pages also begin elsewhere on every device: a book that is only opened again
    // would slip back by a few lines.
    if (!turned && (at !== undefined || percentage < 1)) return;
    reached.current = percentage;
    void source.setBookProgress(book.id, percentage, { reading: true }).catch(ignore);
  };

  return {
    phase,
    progress,
    /** The next page lies on the left. */
    rtl,
    /** A link has led away from the reader's page, whose place is kept. */
    aside,
    comeBack: () => send({ type: "return" }),
    turn: (way: Turn) => send({ type: "turn", way }),
    /** For the element that shows the page. */
    view: {
      ref: page,
      html,
      baseUrl: pageBaseUrl(fileUrl) ?? "about:blank",
      title: book.title,
      onMessage: hear,
      onGone: () => setPhase("failed"),
    },
  };
};
