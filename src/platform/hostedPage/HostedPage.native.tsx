import { useImperativeHandle, useMemo, useRef } from "react";
import { WebView } from "react-native-webview";
import { toHex } from "../../lib/hex";
import { randomBytes } from "../crypto/randomBytes";
import { staysOnPage } from "./staysOnPage";
import type { HostedPageProps } from "./types";

/** Web views also pass on what framed pages send. A word that only the page itself knows stands before its texts. */
const withChannel = (html: string, word: string) =>
  html.replace(
    "<head>",
    `<head><script>function velmoriaToApp(text){ReactNativeWebView.postMessage("${word}"+text)}</script>`,
  );

/** A page that the app writes itself. */
export const HostedPage = ({
  html,
  baseUrl,
  title,
  background = "#000",
  onMessage,
  onLoad,
  onGone,
  ref,
}: HostedPageProps) => {
  const view = useRef<WebView>(null);
  const word = useMemo(() => `${toHex(randomBytes(16))}:`, []);
  const source = useMemo(() => ({ html: withChannel(html, word), baseUrl }), [html, word, baseUrl]);

  useImperativeHandle(ref, () => ({
    call(name, json) {
      // Web views of some years ago end a script's text at these two characters.
      const text = JSON.stringify(json)
        .replace(/\u2028/g, "\\u2028")
        .replace(/\u2029/g, "\\u2029");
      view.current?.injectJavaScript(`typeof ${name}==="function"&&${name}(JSON.parse(${text}));true`);
    },
    focus: () => view.current?.requestFocus(),
  }));

  return (
    <WebView
      ref={view}
      source={source}
      accessibilityLabel={title}
      originWhitelist={["*"]}
      onShouldStartLoadWithRequest={({ url }) => staysOnPage(url, baseUrl)}
      setSupportMultipleWindows={false}
      domStorageEnabled
      allowsInlineMediaPlayback
      allowsFullscreenVideo
      mediaPlaybackRequiresUserAction={false}
      onMessage={({ nativeEvent: { data } }) => data.startsWith(word) && onMessage(data.slice(word.length))}
      onLoadEnd={onLoad}
      onRenderProcessGone={onGone}
      onContentProcessDidTerminate={onGone}
      style={{ flex: 1, backgroundColor: background }}
    />
  );
};
