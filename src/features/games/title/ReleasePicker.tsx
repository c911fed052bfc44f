/*
 * Lists the releases found for one catalog game on one system, in a dialog, and hands the guid of
 * the pressed one to onPick. The searching and failure texts show only while no list is held, so a
 * list that has arrived stays up through a later load or error. A pick calls onPick and nothing
 * else, so closing the dialog is the caller's work.
 */
import { StyleSheet } from "react-native";
import { failureSentence } from "../../../lib/failureReason";
import { formatSize } from "../../../lib/formatSize";
import type { CatalogGame, FoundRelease, GameSystem } from "../../../source/contract/games";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { Keycap } from "../../../ui/kit/Keycap";
import { SearchingKeys } from "../../../ui/kit/SearchingKeys";
import { Modal } from "../../../ui/overlays/Modal";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/**
 * The key is the same text for every game, so the deps carry the game and system ids that tell the
 * searches apart.
 */
const releasesQuery = ({ id, name }: CatalogGame, system: GameSystem) =>
  query({
    key: "games:releases",
    deps: [id, system.id],
    live: false,
    load: (source) => source.getGameReleases(id, system, name),
  });

type ReleasePickerProps = {
  game: CatalogGame;
  system: GameSystem;
  onClose: () => void;
  onPick: (guid: string) => void;
};

/**
 * Empty parts are dropped before joining, so a release without a source reads as size, one dot,
 * availability.
 */
const factsOf = ({ size, source, availability }: FoundRelease) =>
  [formatSize(size), source, availability].filter(Boolean).join(" · ").toUpperCase();

/** Lets administrators choose which release to get. */
export const ReleasePicker = ({ game, system, onClose, onPick }: ReleasePickerProps) => {
  // Undefined means no answer yet, while an empty array is an answer and gets its own sentence.
  // The search line uses the name up to the first colon or spaced hyphen: "Zelda: Oracle" gives
  // "Zelda", but "Spider-Man" stays whole.
  const { data: releases, error, loading } = useQuery(releasesQuery(game, system));
  return (
    <Modal title="Choose a release" subtitle={`Best match first · ${system.name}`} width={640} onClose={onClose}>
      {loading && !releases && (
        <SearchingKeys query={game.name.split(/:| - /)[0]!} compact label="LOOKING FOR RELEASES" />
      )}
      {error !== undefined && !releases && (
        <T role="alert" color={colors.warning}>
          {failureSentence(error)}
        </T>
      )}
      {releases?.length === 0 && <T>{`No releases found for this game on ${system.name}.`}</T>}
      <Box style={styles.list}>
        {releases?.map((release, place) => (
          <Keycap
            key={release.guid}
            accessibilityLabel={release.title}
            preferFocus={place === 0}
            style={styles.release}
            onPress={() => onPick(release.guid)}
          >
            <Box style={styles.text}>
              <T size={15} weight="700" lines={2}>
                {release.title}
              </T>
              <T mono size={11} color={colors.muted} lines={1}>
                {factsOf(release)}
              </T>
            </Box>
          </Keycap>
        ))}
      </Box>
    </Modal>
  );
};

const styles = StyleSheet.create({
  list: { gap: 10 },
  release: { height: "auto", paddingVertical: 12, justifyContent: "flex-start" },
  text: { flexShrink: 1, gap: 4 },
});
