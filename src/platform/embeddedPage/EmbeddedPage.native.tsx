import { WebView } from "react-native-webview";
import type { EmbeddedPageProps } from "./types";

/** Video services play nothing for pages that don't name themselves, and an app has no page of its own. */
const headers = { Referer: "https://app.velmoria/" };

/** An outside player's page, in all the room there is. */
export const EmbeddedPage = ({ url, title }: EmbeddedPageProps) => (
  <WebView
    source={{ uri: url, headers }}
    accessibilityLabel={title}
    allowsInlineMediaPlayback
    allowsFullscreenVideo
    mediaPlaybackRequiresUserAction={false}
    style={{ flex: 1, backgroundColor: "#000" }}
  />
);
