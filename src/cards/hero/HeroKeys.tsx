/*
 * Lays out the row of buttons below a featured title, fitted to the kind of screen. Play and
 * Details are there on each of them; a phone adds My List, a desktop the saving, watched and
 * download keys, and a television nothing more. Whether the title can be played yet also decides
 * on the focus and the download key.
 */
import { StyleSheet } from "react-native";
import { useFeatureParts } from "../../navigation/parts/useFeatureParts";
import { useRouter } from "../../navigation/Router";
import { addressOf } from "../../navigation/routes/addressOf";
import type { Route } from "../../navigation/routes/Route";
import type { Title } from "../../source/contract/titles";
import { FocusTrap } from "../../ui/focus/FocusTrap";
import { useLineWays } from "../../ui/focus/useLineWays";
import { Keycap } from "../../ui/kit/Keycap";
import { useLayout } from "../../ui/metrics/useLayout";
import { web } from "../../ui/theme/web";
import { MyListKey } from "../buttons/MyListKey";
import { PlayButton } from "../buttons/PlayButton";
import { SaveKeys } from "../buttons/SaveKeys";
import { WatchedKey } from "../buttons/WatchedKey";
import { nextEpisode, playComing } from "../titleRules";

type HeroKeysProps = { hero: Title; phone: boolean; preferFocus?: boolean };

/** Play, details and saving for a featured title. */
export const HeroKeys = ({ hero, phone, preferFocus = false }: HeroKeysProps) => {
  const { navigate } = useRouter();
  const { tv } = useLayout();
  // A feature supplies this key, and it may be undefined, so it is checked before it is drawn.
  const { DownloadKey } = useFeatureParts();
  // While this is true there is nothing to download, and Details asks for the focus as well if the
  // caller wants it in this row.
  const waits = playComing(hero);
  // Serves both the link's address and the press, so the two can't lead to different places.
  const details: Route = { name: "title", id: hero.id };
  return (
    <FocusTrap ways={useLineWays()} style={[styles.keys, phone && styles.phone]}>
      <PlayButton title={hero} passing preferFocus={preferFocus} style={phone && styles.shared} />
      <Keycap
        size="lg"
        name="details"
        label="Details"
        accessibilityLabel={`Details of ${hero.name}`}
        grow={phone}
        preferFocus={preferFocus && waits}
        href={addressOf(details)}
        style={phone && styles.shared}
        onPress={() => navigate(details)}
      />
      {phone && <MyListKey title={hero} passing />}
      {!phone && !tv && (
        <>
          <SaveKeys title={hero} passing heartOnly />
          <WatchedKey title={hero} passing />
          {DownloadKey && !waits && (
            <DownloadKey titleId={hero.id} episodeId={nextEpisode(hero)?.id} name={hero.name} />
          )}
        </>
      )}
    </FocusTrap>
  );
};

/**
 * On a phone, the later style wins: its gap of 10 replaces the 12.
 */
const styles = StyleSheet.create({
  keys: { flexDirection: "row", alignItems: "center", gap: 12 },
  phone: { gap: 10, width: "100%" },
  // On the narrowest phones "Resume" needs the room.
  shared: { paddingHorizontal: 12, ...web({ minWidth: "max-content" }) },
});
