import { type Ref, useImperativeHandle, useRef } from "react";
import { unstable_createElement } from "react-native-web";
import type { WebViewProps as LibraryProps } from "react-native-webview";

type WebViewProps = Pick<LibraryProps, "accessibilityLabel" | "onMessage" | "onLoadEnd" | "style"> & {
  ref?: Ref<{ injectJavaScript(script: string): void; requestFocus(): void }>;
  source: { uri: string } | { html: string };
};

/** A page within the app, shown by the browser that the preview runs in. */
export const WebView = ({ ref, source, accessibilityLabel, onMessage, onLoadEnd, style }: WebViewProps) => {
  const frame = useRef<HTMLIFrameElement>(null);
  const written = useRef<string>(undefined);
  const html = "html" in source ? source.html : undefined;

  useImperativeHandle(ref, () => ({
    // The app's scripts run whatever a page allows its own.
    injectJavaScript: (script) => void (frame.current!.contentWindow as unknown as typeof globalThis).eval(script),
    requestFocus: () => frame.current?.contentWindow?.focus(),
  }));

  const load = () => {
    if (html === undefined || html === written.current) return onLoadEnd?.({} as never);
    written.current = html;
    const target = frame.current!.contentWindow!;
    target.document.open();
    const postMessage = (data: string) => onMessage?.({ nativeEvent: { data } } as never);
    Object.assign(target, { ReactNativeWebView: { postMessage } });
    target.document.write(html);
    target.document.close();
  };

  return unstable_createElement("iframe", {
    ref: frame,
    // The preview's own policy allows no scripts within a page; this empty one has none.
    src: "uri" in source ? source.uri : "./frame.html",
    title: accessibilityLabel,
    allow: "autoplay; encrypted-media; fullscreen; gamepad",
    onLoad: load,
    style: [{ borderWidth: 0 }, style],
  });
};
