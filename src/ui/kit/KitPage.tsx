/*
 * Shows the gallery sections one below the other on a scrolling page, over a blurred picture. The
 * page holds the chosen accent itself: Looks gets it with its setter, and AppearanceProvider hands
 * it to everything inside, so a choice there recolours the other sections at once.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { Art } from "../art/Art";
import { useLayout } from "../metrics/useLayout";
import { PortalHost, PortalLayer } from "../overlays/Portal";
import { Box } from "../primitives/Box";
import { Heading } from "../primitives/Heading";
import { Scroller } from "../scroll/Scroller";
import { AppearanceProvider } from "../theme/appearance";
import { fill } from "../theme/fill";
import { type Accent, accents, colors } from "../theme/tokens";
import { web } from "../theme/web";
import { Forms } from "./gallery/Forms";
import { Icons } from "./gallery/Icons";
import { Keys } from "./gallery/Keys";
import { Labels } from "./gallery/Labels";
import { Loading } from "./gallery/Loading";
import { Looks } from "./gallery/Looks";
import { Pictures } from "./gallery/Pictures";
import { samplePicture } from "./gallery/samplePicture";

/**
 * Made once when the module loads, so a change of accent doesn't build the picture again.
 */
const BACKDROP = samplePicture(215, 1600, 900);

/** Every part of the kit in all its states, for those who build with it: #/kit of development builds. */
export const KitPage = () => {
  const { gutter, phone } = useLayout();
  // Lives only as long as the page is mounted, starting from the first accent.
  const [accent, setAccent] = useState<Accent>(accents[0]);
  return (
    <AppearanceProvider accent={accent}>
      <PortalHost>
        <Box role="main" style={styles.page}>
          <Box aria-hidden style={styles.backdrop}>
            <Art uri={BACKDROP} height="100%" opacity={0.5} filter="blur(60px) saturate(1.4)" priority />
          </Box>
          <Scroller contentContainerStyle={[styles.content, { padding: gutter }]}>
            <Heading level={1} size={phone ? 26 : 34}>
              The kit
            </Heading>
            <Looks accent={accent} onAccent={setAccent} />
            <Keys />
            <Labels />
            <Forms />
            <Pictures />
            <Loading />
            <Icons />
          </Scroller>
        </Box>
        <PortalLayer />
      </PortalHost>
    </AppearanceProvider>
  );
};

/**
 * The blur fades out towards the picture's edges. On the web the backdrop is scaled by 1.3 to push
 * them outside the page, whose hidden overflow cuts them off.
 */
const styles = StyleSheet.create({
  page: { flex: 1, overflow: "hidden", backgroundColor: colors.bg },
  backdrop: { ...fill, overflow: "hidden", ...web({ transform: "scale(1.3)" }) },
  content: { gap: 24 },
});
