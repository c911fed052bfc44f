import { clamp } from "../../../../lib/clamp";
import { isRecord } from "../../../../lib/isRecord";
import { asText } from "../../../../lib/valueReaders";
import type { ReaderOutline } from "../../../../source/contract/books";
import { readerOutline } from "../../outline/tocFromNavigation";

type PageMessage =
  | { type: "settled" }
  /** Escape was pressed while the focus was in the page. */
  | { type: "escape" }
  /** `rtl`: the next page lies on the left. */
  | { type: "open"; rtl: boolean }
  /** Whether a link has led away from the reader's page. */
  | { type: "aside"; open: boolean }
  | { type: "outline"; outline: ReaderOutline }
  /** `turned`: somebody has turned a page since the book was opened. */
  | { type: "progress"; percentage: number; turned: boolean }
  | { type: "failed"; reason: string };

const parse = (text: string): unknown => {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
};

/** What the page of a book tells; null for anything else. */
export const readPageMessage = (text: string): PageMessage | null => {
  const message = parse(text);
  if (!isRecord(message)) return null;
  const { type, percentage, turned, reason } = message;
  if (type === "settled" || type === "escape") return { type };
  if (type === "open") return { type, rtl: message.rtl === true };
  if (type === "aside") return { type, open: message.open === true };
  if (type === "outline") return { type, outline: readerOutline(message) };
  if (type === "progress" && Number.isFinite(percentage)) {
    return { type, percentage: clamp(percentage as number, 0, 1), turned: turned === true };
  }
  if (type === "failed") return { type, reason: asText(reason) };
  return null;
};
