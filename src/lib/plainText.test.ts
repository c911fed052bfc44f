import { expect, test } from "vitest";
import { plainText } from "./plainText";

test.each([
  ["A heist.", "A heist."],
  ["<p>A <i>heist</i>.<br/>Then another.</p><p>(Source: ANN)</p>", "A heist.\nThen another.\n(Source: ANN)"],
  ["Bonnie &amp; Clyde&#8217;s &quot;last&quot; ride&#x2026;", 'Bonnie & Clyde’s "last" ride…'],
  // Not every sign of HTML is one.
  ["I <3 you, if a < b & b > c &so; on", "I <3 you, if a < b & b > c &so; on"],
  // What was written to be read as a tag stays readable, and nothing is unpacked twice.
  ["Use &lt;b&gt; and &amp;lt;", "Use <b> and &lt;"],
  ["&#0;&#9999999;", ""],
  [undefined, ""],
])("%j reads %j", (text, plain) => expect(plainText(text)).toBe(plain));
