/*
 * Turns a sample book into the bytes of an EPUB archive. The tree of chapters is flattened into
 * pages with ids, and these ids tie everything together: file names, manifest, spine, pictures and
 * the links of the contents. The texts are gathered by path, pictures are drawn beside them, and
 * both are zipped at the end. The book's flags each spoil or change one step on the way.
 */
import { strToU8, zipSync } from "fflate";
import { drawPicture } from "../items/drawPicture";
import type { Chapter, SampleBook } from "./SampleBook";

/**
 * The ampersand has to go first: otherwise the one in a fresh &lt; would be escaped again, to
 * &amp;lt;.
 */
const escaped = (text: string) => text.replaceAll("&", "&amp;").replaceAll("<", "&lt;").replaceAll('"', "&quot;");

type Page = { id: string; chapter: Chapter };

/**
 * Depth first, so the spine follows the order of reading. The second chapter is c2, its first
 * child c2-1. The function navigation below and linesOf in books.ts count the same way, and all
 * three have to change together.
 */
const flatten = (chapters: readonly Chapter[], before = "c"): Page[] =>
  chapters.flatMap((chapter, index) => {
    const id = `${before}${index + 1}`;
    return [{ id, chapter }, ...flatten(chapter.within ?? [], `${id}-`)];
  });

const FIXED_HEAD =
  '<meta name="viewport" content="width=600, height=800"/><style>body { margin: 0; } img { width: 600px; } p { padding: 40px; font-size: 28px; }</style>';

const page = (title: string, body: string, head = "") => `<?xml version="1.0" encoding="utf-8"?>
<html xmlns="http://www.w3.org/1999/xhtml" xmlns:epub="http://www.idpf.org/2007/ops" lang="en">
<head><title>${escaped(title)}</title><link rel="stylesheet" type="text/css" href="book.css"/>${head}</head>
<body>${body}</body></html>`;

/**
 * Name and paragraphs are escaped, markup goes in untouched and has to be well-formed XHTML by
 * itself. The picture is found by the page's id, not by the name it is drawn from.
 */
const chapterPage = ({ name, paragraphs, picture, markup = "" }: Chapter, id: string, head?: string) =>
  page(
    name,
    [
      `<h2>${escaped(name)}</h2>`,
      markup,
      picture ? `<figure><img src="${id}.jpg" alt="${escaped(name)}"/></figure>` : "",
      ...paragraphs.map((text) => `<p>${escaped(text)}</p>`),
    ].join("\n"),
    head,
  );

/**
 * Lists are nested as the chapters are; an empty one is left out.
 */
const navigation = (chapters: readonly Chapter[], before = "c"): string =>
  `<ol>${chapters
    .map(({ name, within }, index) => {
      const id = `${before}${index + 1}`;
      const below = within?.length ? navigation(within, `${id}-`) : "";
      return `<li><a href="${id}.xhtml">${escaped(name)}</a>${below}</li>`;
    })
    .join("")}</ol>`;

const STYLE = `h2 { margin: 3em 0 1.5em; text-align: center; font-weight: normal; font-size: 1.5em; }
p { margin: 0; text-indent: 1.4em; text-align: justify; } h2 + p { text-indent: 0; }
figure { margin: 0 0 1em; text-align: center; }`;

const CONTAINER = `<?xml version="1.0"?><container version="1.0" xmlns="urn:oasis:names:tc:opendocument:xmlns:container">
<rootfiles><rootfile full-path="OEBPS/book.opf" media-type="application/oebps-package+xml"/></rootfiles></container>`;

/**
 * Names each chapter's page as encrypted. The contents, the style and the pictures aren't listed.
 */
const encryption = (pages: readonly Page[]) => `<?xml version="1.0"?>
<encryption xmlns="urn:oasis:names:tc:opendocument:xmlns:container" xmlns:enc="http://www.w3.org/2001/04/xmlenc#">${pages
  .map(
    ({ id }) =>
      `<enc:EncryptedData><enc:EncryptionMethod Algorithm="http://www.w3.org/2001/04/xmlenc#aes128-cbc"/><enc:CipherData><enc:CipherReference URI="OEBPS/${id}.xhtml"/></enc:CipherData></enc:EncryptedData>`,
  )
  .join("")}</encryption>`;

/** A book's file as publishers make them: chapters, pictures and a table of contents in one archive. */
export const makeEpub = async ({
  word,
  name,
  author,
  chapters: write,
  isFixed,
  isTorn,
  isSealed,
  isCareless,
  style = "",
}: SampleBook): Promise<Uint8Array> => {
  // Called once, so that pages and contents are made from the same chapters.
  const chapters = write();
  const pages = flatten(chapters);
  const pictures = pages.filter(({ chapter }) => chapter.picture);
  const manifest = [
    '<item id="nav" href="nav.xhtml" media-type="application/xhtml+xml" properties="nav"/>',
    '<item id="style" href="book.css" media-type="text/css"/>',
    ...pages.map(({ id }) => `<item id="${id}" href="${id}.xhtml" media-type="application/xhtml+xml"/>`),
    ...pictures.map(({ id }) => `<item id="${id}-picture" href="${id}.jpg" media-type="image/jpeg"/>`),
  ];
  // An XML declaration may only stand at the very start, so the careless book's line break before
  // it makes a strict parser refuse the file. An unescaped "&" in its author does the same.
  const opf = `${isCareless ? "\n" : ""}<?xml version="1.0" encoding="utf-8"?>
<package xmlns="http://www.idpf.org/2007/opf" version="3.0" unique-identifier="id">
<metadata xmlns:dc="http://purl.org/dc/elements/1.1/"><dc:identifier id="id">${word}</dc:identifier>
<dc:title>${escaped(name)}</dc:title><dc:creator>${isCareless ? author : escaped(author)}</dc:creator><dc:language>en</dc:language>${isFixed ? '<meta property="rendition:layout">pre-paginated</meta>' : ""}</metadata>
<manifest>${manifest.join("")}</manifest>
<spine>${pages.map(({ id }) => `<itemref idref="${id}"/>`).join("")}</spine></package>`;

  const drawn = await Promise.all(
    pictures.map(async ({ id, chapter }) => {
      // No WebP, because the manifest calls each picture a JPEG.
      const { bytes } = await drawPicture(chapter.picture!, { width: 800, acceptsWebp: false });
      return [`OEBPS/${id}.jpg`, new Uint8Array(bytes)] as const;
    }),
  );
  // Spreading false or undefined adds nothing, so the optional files are simply absent.
  const texts: Record<string, string> = {
    ...(!isCareless && { "META-INF/container.xml": CONTAINER }),
    "OEBPS/book.opf": opf,
    "OEBPS/book.css": STYLE + style,
    ...(isSealed && { "META-INF/encryption.xml": encryption(pages) }),
    "OEBPS/nav.xhtml": page("Contents", `<nav epub:type="toc">${navigation(chapters)}</nav>`),
    ...Object.fromEntries(
      pages.map(({ id, chapter }) => {
        // Without isFixed this passes undefined, and the default in page makes it an empty head.
        const text = chapterPage(chapter, id, isFixed && FIXED_HEAD);
        // Nothing is really encrypted: the text is turned back to front, which no longer parses as
        // XHTML. Spreading splits by code points, so pairs of surrogates stay whole.
        return [`OEBPS/${id}.xhtml`, isSealed ? [...text].reverse().join("") : text];
      }),
    ),
  };
  // The format wants mimetype as the first entry, stored without compression, so that a reader can
  // tell the type from the first bytes. Careless paths become OEBPS/BOOK.OPF and the like, while
  // links and drawn pictures keep their letters.
  const file = zipSync({
    mimetype: [strToU8("application/epub+zip"), { level: 0 }],
    ...Object.fromEntries(
      Object.entries(texts).map(([path, text]) => [isCareless ? path.toUpperCase() : path, strToU8(text)]),
    ),
    ...Object.fromEntries(drawn),
  });
  // A zip has its directory at the end, so the first half opens as no archive. With an odd length,
  // slice drops the fraction.
  return isTorn ? file.slice(0, file.length / 2) : file;
};
