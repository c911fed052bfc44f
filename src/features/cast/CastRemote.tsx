/*
 * Shows the screen that steers a receiver: backdrop, a key that leads back, and a panel with the
 * title, the time line and the transport keys. CastRemote reads the cast store and decides what to
 * draw: the connecting screen, the remote, or nothing. While it is mounted it also keeps the route
 * in step with the episode that the store names. The time line and the transport read the store
 * themselves, so the remote needn't pass the position or the play state down to them.
 */
import { useEffect } from "react";
import { StyleSheet, View } from "react-native";
import { shortEpisodeCode } from "../../lib/episodeCode";
import { useRouter } from "../../navigation/Router";
import type { Route } from "../../navigation/routes/Route";
import type { CastDevice } from "../../source/contract/cast";
import type { Title, Version } from "../../source/contract/titles";
import { useEpisode } from "../../source/hooks/useEpisode";
import { useVersions } from "../../source/hooks/useVersions";
import { Art } from "../../ui/art/Art";
import { Chip } from "../../ui/kit/Chip";
import { Eyebrow } from "../../ui/kit/Eyebrow";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import { LogoOrName } from "../../ui/kit/LogoOrName";
import { useSafeArea } from "../../ui/metrics/safeArea";
import { useLayout } from "../../ui/metrics/useLayout";
import { Heading } from "../../ui/primitives/Heading";
import { useTheme } from "../../ui/theme/appearance";
import { fill } from "../../ui/theme/fill";
import { web } from "../../ui/theme/web";
import { CastConnecting } from "./CastConnecting";
import { CastTimeLine } from "./CastTimeLine";
import { CastTransport } from "./CastTransport";
import { castingTo } from "./castTexts";
import { useCast } from "./instances";

/**
 * A resolution of "4K" with Dolby Vision gives "4K · DOLBY VISION"; without it, just "4K".
 */
const qualityOf = ({ resolution, dolbyVision }: Version) => resolution + (dolbyVision ? " · DOLBY VISION" : "");

const Remote = ({ title, device }: { title: Title; device: CastDevice }) => {
  const { phone, low, width, gutter } = useLayout();
  const { accent } = useTheme();
  const insets = useSafeArea();
  const { back } = useRouter();
  const episodeId = useCast((state) => state.episodeId);
  const episode = useEpisode(episodeId);
  // The first version stands for the title. With an empty list `best` is undefined, and the
  // quality chip is left out.
  const [best] = useVersions(title, episodeId).versions;
  // Both ways out of this screen, the key at the top and "Stop casting", are given this same page
  // to go back to.
  const page: Route = { name: "title", id: title.id };
  // What is left between the two gutters. With a width of 1000 and a gutter of 40 it is 920, and
  // the panel stops at 820; with a width of 700 it is 620, and the panel takes all of that.
  const room = width - 2 * gutter;
  return (
    <View style={styles.screen} role="main" testID="cast-remote">
      <Art uri={title.backdrop} width="100%" height="100%" placeholder={false} style={fill} />
      <View style={styles.shade} pointerEvents="none" />
      <View style={[styles.back, { left: gutter, top: insets.top + (phone ? 14 : 28) }]}>
        <Keycap
          icon="chevronLeft"
          label={title.name}
          onPress={() => back(page)}
          style={{ maxWidth: phone ? room : 420 }}
        />
      </View>
      <Glass
        live
        alpha={0.62}
        style={[
          styles.panel,
          phone
            ? { left: 12, right: 12, bottom: 24 + insets.bottom, padding: 16 }
            : { left: gutter, bottom: low ? 12 : 48, width: Math.min(820, room) },
        ]}
      >
        <View style={styles.heading}>
          {!phone && !low && <Art uri={title.poster} alt="" width={130} height={195} radius={14} />}
          <View style={styles.words}>
            <Eyebrow color={accent.color} dot={accent.color}>
              {castingTo(device).toUpperCase()}
            </Eyebrow>
            <LogoOrName
              logo={title.logo}
              name={title.name}
              art={{ width: phone ? 200 : 260, height: phone ? 64 : 84, fit: "contain", position: "left center" }}
            >
              <Heading level={1} size={30} lines={2}>
                {title.name}
              </Heading>
            </LogoOrName>
            <View style={styles.chips}>
              {episode && <Chip label={shortEpisodeCode(episode)} />}
              {best?.resolution && <Chip label={qualityOf(best)} />}
              <Chip label={device.protocol === "googlecast" ? "GOOGLE CAST" : "DIRECT PLAY"} />
            </View>
          </View>
        </View>
        <CastTimeLine />
        <CastTransport page={page} />
      </Glass>
    </View>
  );
};

/** The receiver may go on to another episode, and this device then goes on with that one. */
const useEpisodeThere = () => {
  const { route, navigate } = useRouter();
  const titleId = useCast((state) => state.title?.id);
  const episodeId = useCast((state) => state.episodeId);
  // For a film both episode ids are undefined and therefore equal, so nothing happens. The title
  // must match as well, or a player that is open on some other title would be led away from it.
  const isOther = route.name === "play" && route.id === titleId && route.episodeId !== episodeId;
  useEffect(() => {
    // With the route on e2 and the store on e3, this goes to e3. The route then matches the store,
    // `isOther` turns false, and the effect rests. Replacing the entry keeps the episodes that
    // went by out of the way back. While the store names no episode, the route stays as it is.
    if (isOther && titleId && episodeId) navigate({ name: "play", id: titleId, episodeId }, { replace: true });
  }, [isOther, titleId, episodeId, navigate]);
};

/** Steers what plays on a receiver, in the player's place. */
export const CastRemote = () => {
  const title = useCast((state) => state.title);
  const device = useCast((state) => state.device);
  const connecting = useCast((state) => state.connecting);
  // This has to stay above the returns below: React needs the same hooks to run in each render,
  // whichever screen is drawn.
  useEpisodeThere();
  // A receiver that is still being asked comes before what the store has of the last one, so the
  // old remote isn't shown meanwhile. Without a `titleId` no title waits for that receiver, and
  // the remote stays.
  if (connecting?.titleId) return <CastConnecting name={connecting.name} titleId={connecting.titleId} />;
  return title && device && <Remote title={title} device={device} />;
};

const styles = StyleSheet.create({
  screen: { flex: 1, overflow: "hidden", backgroundColor: "#000" },
  shade: {
    ...fill,
    backgroundColor: "rgba(6,8,12,0.35)",
    ...web({ backgroundImage: "linear-gradient(0deg, rgba(6,8,12,0.75), rgba(6,8,12,0) 70%)" }),
  },
  back: { position: "absolute" },
  panel: { position: "absolute", gap: 18 },
  heading: { flexDirection: "row", alignItems: "flex-end", gap: 20 },
  words: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 12, alignItems: "flex-start" },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 8, maxWidth: "100%" },
});
