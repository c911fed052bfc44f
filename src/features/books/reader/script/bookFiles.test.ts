/*
 * Checks how a book's files are found, decoded and mended before they are laid out. Archives are
 * zipped in memory from a few bytes, so each case shows its whole input.
 */
import { zipSync } from "fflate";
import { expect, test } from "vitest";
import { decodeText, mendMarkup } from "./bookText";
import { openArchive } from "./zip";

test.each([
  ["OEBPS/Text/Ch1.xhtml", "OEBPS/text/ch1.xhtml"],
  ["OEBPS\\ch1.xhtml", "OEBPS/ch1.xhtml"],
  ["a/three #3 & more.xhtml", "a/three %233 %26 more.xhtml"],
  ["100% true.xhtml", "100% true.xhtml"],
  ["Über.xhtml", "U\u0308ber.xhtml"],
])("a file named %s is found as %s", (name, asked) => {
  const archive = openArchive(zipSync({ [name]: new Uint8Array([1, 2]) }));
  expect(archive.sizeOf(asked)).toBe(2);
  expect(archive.read(asked)).toEqual(new Uint8Array([1, 2]));
});

// The lenient search by other capitals may only help where no exact name exists.
test("of two names that differ in a capital, each leads to its own file", () => {
  const archive = openArchive(zipSync({ "A.css": new Uint8Array([1]), "a.css": new Uint8Array([2]) }));
  expect([archive.read("A.css")?.[0], archive.read("a.css")?.[0]]).toEqual([1, 2]);
});

/**
 * Makes one byte of each letter, so it only suits codes up to 0xff; TextEncoder would write é as
 * two.
 */
const bytes = (text: string) => Uint8Array.from(text, (letter) => letter.charCodeAt(0));

// A lone \xb9 or \xe9 isn't valid UTF-8, so the declared encoding is tried next, and windows-1252
// where that fails too.
test.each([
  ["UTF-8, whatever it says", new TextEncoder().encode('<?xml encoding="iso-8859-1"?>é'), "é"],
  ["as it says", bytes('<?xml encoding="iso-8859-2"?>\xb9'), "š"],
  ["otherwise than it says", bytes('<?xml encoding="utf-8"?>caf\xe9'), "café"],
  ["UTF-16", bytes("\xff\xfe<\0\xe9\0"), "<é"],
])("a text that is written %s", (_how, written, end) => expect(decodeText(written).endsWith(end)).toBe(true));

// "R&D;" names no letter, so its ampersand is escaped. A title or link closed at once gets an end
// tag, while br and img stay as they are.
test.each([
  ['\n<?xml version="1.0" encoding="iso-8859-1"?>\n<p/>', "<p></p>"],
  [
    "<p>Smith & Sons, R&D; caf&eacute; &amp; &#233; &lt;</p>",
    "<p>Smith &amp; Sons, R&amp;D; café &amp; &#233; &lt;</p>",
  ],
  ["<p><![CDATA[a && b]]></p>", "<p><![CDATA[a && b]]></p>"],
  ['<title/><br/><a id="x"/><img alt="" src="a.png"/>', '<title></title><br/><a id="x"></a><img alt="" src="a.png"/>'],
  ['<item href="50% off%20now.xhtml"/>', '<item href="50%25 off%20now.xhtml"></item>'],
  ['<a class="b" xlink:href="c.xhtml">', '<a class="b" href="c.xhtml">'],
])("%s is read as %s", (written, read) => expect(mendMarkup(written)).toBe(read));
