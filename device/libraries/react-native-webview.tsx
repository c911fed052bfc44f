import { unstable_createElement } from "react-native-web";

type WebViewProps = { source: { uri: string }; accessibilityLabel?: string; style?: object };

/** A page within the app, shown by the browser that the preview runs in. */
export const WebView = ({ source, accessibilityLabel, style }: WebViewProps) =>
  unstable_createElement("iframe", {
    src: source.uri,
    title: accessibilityLabel,
    allow: "autoplay; encrypted-media; fullscreen",
    style: [{ borderWidth: 0 }, style],
  });
