/** What a file says of how its letters are written. */
const declaredIn = (bytes: Uint8Array) => {
  const beginning = new TextDecoder("windows-1252").decode(bytes.subarray(0, 1000));
  return /(?:encoding|charset)\s*=\s*["']?([\w-]+)/i.exec(beginning)?.[1];
};

/** The text of a file. Many say that they are written otherwise than they are, so UTF-8 is believed before that. */
export const decodeText = (bytes: Uint8Array): string => {
  const [first, second] = bytes;
  if (first === 0xff && second === 0xfe) return new TextDecoder("utf-16le").decode(bytes);
  if (first === 0xfe && second === 0xff) return new TextDecoder("utf-16be").decode(bytes);
  for (const name of ["utf-8", declaredIn(bytes) ?? ""]) {
    try {
      return new TextDecoder(name, { fatal: true }).decode(bytes);
    } catch {
      // written otherwise, or in letters that nobody knows
    }
  }
  return new TextDecoder("windows-1252").decode(bytes);
};

const letters = new Map<string, string>();

/** The letter that a page names, as "&eacute;"; nothing where no letter has that name. */
const letterOf = (name: string) => {
  if (!letters.has(name)) {
    const { textContent } = new DOMParser().parseFromString(name, "text/html").body;
    letters.set(name, textContent === name ? "" : (textContent ?? ""));
  }
  return letters.get(name);
};

const EMPTY_ELEMENTS = "area|base|br|col|embed|hr|img|input|link|meta|param|source|track|wbr";
const CLOSED_AT_ONCE = new RegExp(`<((?!(?:${EMPTY_ELEMENTS})\\b)[a-z][\\w:.-]*)(\\s[^<>]*?)?/>`, "gi");

/** Small mistakes in a book's markup, over which a strict reader stops. */
export const mendMarkup = (text: string): string => {
  const mended = text
    // It may follow an empty line, or name letters that the text isn't written in any more.
    .replace(/^\s*(<\?xml[^>]*>)?\s*/i, "")
    .replace(/(<meta\s[^>]*charset\s*=\s*["']?)[\w-]+/i, "$1utf-8")
    .replace(/\s(?:href|src)\s*=\s*(?:"[^"]*"|'[^']*')/gi, (address) => address.replace(/%(?![\da-f]{2})/gi, "%25"))
    // Were one other mistake left, a browser would take all that follows as within them.
    .replace(CLOSED_AT_ONCE, "<$1$2></$1>")
    // So are a drawing's links followed like any other.
    .replace(/(<(?:\w+:)?a\s[^<>]*?)\bxlink:href(?=\s*=)/gi, "$1href");
  if (/<!ENTITY\s/.test(mended)) return mended;
  return mended.replace(
    /<!\[CDATA\[[\s\S]*?\]\]>|&(?!(?:#\d+|#x[\da-f]+|amp|lt|gt|quot|apos);)([a-z]\w*;)?/gi,
    (found, name?: string) => {
      if (found.startsWith("<")) return found;
      return (name && letterOf(found)) || `&amp;${name ?? ""}`;
    },
  );
};
