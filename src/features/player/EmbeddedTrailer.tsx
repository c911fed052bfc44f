/*
 * Shows a trailer in an embedded page once the user has agreed to it, and a card that asks for
 * consent until then. Agreeing changes the stored consent, which draws the screen again with the
 * frame and gives the reachability query its address. A failed query replaces the whole screen
 * with the failure notice, whose retry runs the query again.
 */
import { StyleSheet, View } from "react-native";
import { allowTrailers, useTrailersAllowed } from "../../cards/preview/trailerConsent";
import { useRouter } from "../../navigation/Router";
import { EmbeddedPage } from "../../platform/embeddedPage/EmbeddedPage";
import type { Title } from "../../source/contract/titles";
import { query } from "../../source/query/query";
import { useQuery } from "../../source/query/useQuery";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import { WindowPixels } from "../../ui/metrics/WindowPixels";
import { VIDEO_LAYERS } from "../../ui/overVideo/layers";
import { middle } from "../../ui/overVideo/middle";
import { useVideoSize } from "../../ui/overVideo/useVideoSize";
import { VideoCanvas } from "../../ui/overVideo/VideoCanvas";
import { T } from "../../ui/primitives/T";
import { BackButton } from "./BackButton";
import { PlaybackFailed } from "./PlaybackFailed";

/** In the place of a page that can't be reached, browsers show one of their own, and tell the app nothing. */
const reachableQuery = (url: string | undefined) =>
  query({
    key: "trailer-reachable",
    deps: [url],
    live: false,
    // With no address it succeeds without a request, so the time before consent counts neither as
    // a contact nor as a failure.
    load: async () => {
      // In no-cors mode the response is opaque and its status can't be read, so an error page
      // passes as reachable and only a failed connection rejects. HEAD spares the body, and
      // omitting credentials keeps cookies out of the request.
      if (url) await fetch(url, { method: "HEAD", mode: "no-cors", credentials: "omit" });
      return true;
    },
  });

/**
 * Shown instead of the error that fetch throws, whose wording differs between browsers.
 */
const UNREACHABLE = new Error("YouTube can't be reached.");

/** A trailer that only the outside video service can play, in that service's own player. */
export const EmbeddedTrailer = ({ title, url }: { title: Title; url: string }) => {
  const { back } = useRouter();
  const { phone, gutter, insets } = useVideoSize();
  const allowed = useTrailersAllowed();
  // The address is the query's dependency: going from undefined to the real one on consent is what
  // sets off the check.
  const { error, reload } = useQuery(reachableQuery(allowed ? url : undefined));

  // The frame doesn't wait for the check. It is drawn as soon as consent is there, and gives way
  // only if an error comes in.
  if (error) return <PlaybackFailed titleId={title.id} name={title.name} error={UNREACHABLE} onRetry={reload} />;
  return (
    <View style={styles.black}>
      {allowed ? (
        <WindowPixels>
          <EmbeddedPage url={url} title={`${title.name} trailer`} />
        </WindowPixels>
      ) : (
        <VideoCanvas zIndex={VIDEO_LAYERS.stopped}>
          <View style={middle} pointerEvents="box-none">
            <Glass style={styles.card} padding={24}>
              <T style={styles.centred}>Trailers play through YouTube, which may store data on this device.</T>
              <View style={styles.keys}>
                <Keycap icon="play" label="Play trailers" variant="primary" preferFocus onPress={allowTrailers} />
                <Keycap label="Not now" onPress={() => back({ name: "title", id: title.id })} />
              </View>
            </Glass>
          </View>
        </VideoCanvas>
      )}
      {/* With the focus, its ring would lie over the film, and OK, meant for the film, would leave it. */}
      <BackButton titleId={title.id} preferFocus={false} />
      <VideoCanvas zIndex={VIDEO_LAYERS.shade} holdsArrows={false}>
        <T
          weight="700"
          shadow
          lines={1}
          style={[styles.name, { top: insets.top + (phone ? 28 : 42), left: gutter + 64, right: gutter }]}
        >
          {`${title.name} · Trailer`}
        </T>
      </VideoCanvas>
    </View>
  );
};

const styles = StyleSheet.create({
  black: { flex: 1, alignItems: "stretch", justifyContent: "center", backgroundColor: "#000" },
  card: { maxWidth: 440, gap: 16, margin: 16 },
  centred: { textAlign: "center" },
  keys: { flexDirection: "row", flexWrap: "wrap", justifyContent: "center", gap: 10 },
  name: { position: "absolute" },
});
