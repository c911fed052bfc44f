import { type SyntheticEvent, useCallback, useState } from "react";
import { StyleSheet } from "react-native";
import { Box } from "../primitives/Box";
import { element } from "../primitives/element";
import { web } from "../theme/web";
import { useVisit } from "../visit/visitContext";
import { ArtPlaceholder } from "./ArtPlaceholder";
import type { ArtProps } from "./artProps";
import { useArtUri } from "./useArtUri";
import { useFailedArt } from "./useFailedArt";

/**
 * Asks for a picture as long as it stands on the page. One that merely leaves it goes on loading, and holds one of the few
 * connections to the server; one that React made and never showed keeps the same picture loading elsewhere.
 */
const useAddress = (uri: string | undefined) =>
  useCallback(
    (picture: HTMLImageElement) => {
      if (uri) picture.src = uri;
      return () =>
        // The element leaves the page only after this, or stays there with another address.
        queueMicrotask(() => {
          if (picture.isConnected || picture.complete) return;
          picture.removeAttribute("src");
          // Chromium watches the window for a picture whose address changes, until that leaves the page once more.
          document.head.append(picture);
          picture.remove();
        });
    },
    [uri],
  );

/** Every picture of the app: fetched no wider than it is drawn, and faded in. */
export const Art = ({ width = "100%", height = "auto", fit = "cover", radius = 0, ...props }: ArtProps) => {
  const {
    uri,
    alt = "",
    position = "center",
    filter,
    opacity = 1,
    placeholder = true,
    priority = false,
    sudden,
  } = props;
  const { requested, learn } = useArtUri({ uri, width, height, fit });
  const address = useAddress(requested);
  // Whoever comes back to a screen sees it as they left it: its pictures are at hand, and fade in no more.
  const [loaded, setLoaded] = useState(useVisit()?.isReturn === true);
  const { failed, fail } = useFailedArt(uri);

  if (!uri || failed) return <ArtPlaceholder {...props} width={width} height={height} radius={radius} />;

  const natural = height === "auto";
  return (
    <Box
      testID={props.testID}
      style={[
        styles.box,
        placeholder && !loaded && styles.waiting,
        { width, borderRadius: radius },
        !natural && { height },
        props.style,
      ]}
    >
      {element("img", {
        ref: address,
        loading: priority ? "eager" : "lazy",
        fetchPriority: priority ? "high" : undefined,
        decoding: "async",
        draggable: false,
        alt,
        style: [
          styles.picture$raw,
          { height: natural ? "auto" : "100%", objectFit: fit, objectPosition: position, filter },
          { opacity: loaded ? opacity : 0 },
          sudden && styles.sudden,
        ],
        onLoad: ({ currentTarget: picture }: SyntheticEvent<HTMLImageElement>) => {
          learn(picture.naturalWidth, picture.naturalHeight);
          setLoaded(true);
          props.onLoad?.();
        },
        onError: () => {
          setLoaded(false);
          fail();
          props.onError?.();
        },
      })}
    </Box>
  );
};

const styles = StyleSheet.create({
  box: { overflow: "hidden" },
  waiting: { backgroundColor: "rgba(255,255,255,0.06)" },
  sudden: web({ transition: "none" }),
  picture$raw: web({ display: "block", width: "100%", transition: "opacity 320ms ease" }),
});
