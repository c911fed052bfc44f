/*
 * Puts together what a game's page offers for one chosen system. The chosen system picks the job
 * whose status is shown and is what a request is made for, while the copies in the library are
 * listed whatever the system. Copies and requests both call reload when the server may have
 * something new, and the page then comes back in with fresh jobs and copies. Picking a release by
 * hand ends in the same requesting object as the buttons use.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import type { CatalogGamePage } from "../../../source/contract/games";
import { useSession } from "../../../source/hooks/useSession";
import { useQuery } from "../../../source/query/useQuery";
import { Select } from "../../../ui/forms/Select";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { gamesQuery } from "../gamesQuery";
import { JobStatus } from "./JobStatus";
import { LibraryCopy } from "./LibraryCopy";
import { ReleasePicker } from "./ReleasePicker";
import { RequestGameButtons } from "./RequestGameButtons";
import { RomSavesPanel } from "./RomSavesPanel";
import { useGameRequest } from "./useGameRequest";

/** All that can be done with a game: play it, look after its saves, or have it put on the server. */
export const GameActionsPanel = ({ page, reload }: { page: CatalogGamePage; reload: () => void }) => {
  // False as well while there is no session.
  const isAdmin = useSession()?.isAdmin === true;
  // False until the query has answered, so the panels for saves appear only once the server is
  // known to keep them.
  const cloud = useQuery(gamesQuery).data?.saves === true;
  const { game, library, jobs } = page;
  const { platforms } = game;
  // Starts at the system of the first job, so that a request under way is in view, or else at the
  // first platform. It is worked out once: later reloads don't move the user's choice.
  const [systemId, setSystemId] = useState(() => jobs[0]?.platform.id ?? platforms[0]?.id);
  const [choosing, setChoosing] = useState(false);
  const requesting = useGameRequest(game, reload);
  // Falls back to the first platform if the chosen id isn't among them, as when a job is for a
  // system that the game doesn't list. It is undefined only if there are no platforms.
  const system = platforms.find(({ id }) => id === systemId) ?? platforms[0];
  /** As from several countries, or for several systems. */
  const hasCopies = library.length > 1;
  // The first playable copy asks for the focus. If there is none, the request buttons do.
  const toPlay = library.find(({ playable }) => playable);
  const job = jobs.find(({ platform }) => platform.id === system?.id);

  // Select deals in strings, so ids are turned into text and back: 7 goes in as "7" and is set as
  // 7. A job that is done gets a line only while the library is empty, since a listed copy says as
  // much itself.
  return (
    <Box style={styles.panel}>
      {platforms.length > 1 && system ? (
        <Box style={styles.select}>
          <Select
            label="System"
            value={String(system.id)}
            options={platforms.map(({ id, name }) => ({ value: String(id), label: name }))}
            onChange={(id) => setSystemId(Number(id))}
          />
        </Box>
      ) : (
        system && (
          <T mono size={12} weight="700" color={colors.muted}>
            {system.name.toUpperCase()}
          </T>
        )
      )}
      {library.map((copy) => (
        <LibraryCopy
          key={copy.id}
          copy={copy}
          named={hasCopies}
          cloud={cloud}
          preferFocus={copy === toPlay}
          onAnswer={reload}
        />
      ))}
      {cloud && library.map((copy) => <RomSavesPanel key={copy.id} rom={copy} named={hasCopies} />)}
      {job && job.state !== "done" && <JobStatus job={job} isAdmin={isAdmin} />}
      {job?.state === "done" && library.length === 0 && (
        <T role="status">{(isAdmin && job.message) || "In your library"}</T>
      )}
      <RequestGameButtons
        page={page}
        job={job}
        system={system}
        requesting={requesting}
        preferFocus={!toPlay}
        onChooseRelease={() => setChoosing(true)}
      />
      {choosing && system && (
        <ReleasePicker
          game={game}
          system={system}
          onClose={() => setChoosing(false)}
          onPick={(guid) => {
            // The picker closes before the request starts, so its progress shows in the panel and
            // not behind the picker.
            setChoosing(false);
            requesting.get(system, guid);
          }}
        />
      )}
    </Box>
  );
};

const styles = StyleSheet.create({
  panel: { gap: 18 },
  select: { maxWidth: 420 },
});
