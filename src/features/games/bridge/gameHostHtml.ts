import { HOST_SCRIPT } from "./hostScript";
import { BYTES_TAG } from "./wire";

export type GameKind = "rom" | "web";

/** The server's own beginning of a game's address; none for what isn't on the web. */
export const hostBaseUrl = (playUrl: string): string | undefined => {
  try {
    const { protocol, host } = new URL(playUrl);
    return /^https?:$/.test(protocol) ? `${protocol}//${host}/` : undefined;
  } catch {
    return undefined;
  }
};

/** No value can end the script that it stands in. */
const scriptJson = (value: unknown) => JSON.stringify(value).replace(/</g, "\\u003c");

/** A web game may have been written by anybody: it runs as if from nowhere. */
const SANDBOX = ' sandbox="allow-scripts allow-pointer-lock allow-popups allow-forms"';

/** To some browsers, a page that runs as if from nowhere has these by the asterisk alone. */
const ALLOWED = "fullscreen *; gamepad *; autoplay *; clipboard-write *";

/** The page that frames a game. */
export const gameHostHtml = ({ url, kind }: { url: string; kind: GameKind }) => `<!doctype html>
<html>
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>
html, body { margin: 0; height: 100%; overflow: hidden; background: #000; }
iframe { display: block; width: 100%; height: 100%; border: 0; background: #000; }
</style>
</head>
<body>
<iframe id="game" title="Game"${kind === "web" ? SANDBOX : ""} allow="${ALLOWED}" allowfullscreen></iframe>
<script>
(function (setup) {${HOST_SCRIPT}})(${scriptJson({ url, kind, tag: BYTES_TAG })});
</script>
</body>
</html>`;
