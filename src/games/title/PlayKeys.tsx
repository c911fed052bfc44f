/*
 * Offers the keys that start a ROM of the library. With a resume point there are two, one to go on
 * from it and one to start from the game's own save; otherwise there is a single Play key.
 */
import { useRouter } from "../../navigation/Router";
import type { RouteOf } from "../../navigation/routes/Route";
import type { RomGame } from "../../source/contract/games";
import { useQuery } from "../../source/query/useQuery";
import { Keycap } from "../../ui/kit/Keycap";
import { romSavesQuery } from "./romSavesQuery";
import { when } from "./saveTexts";

/** Starts a copy of the library: where the user left it, or from its own save. */
export const PlayKeys = ({ rom, cloud }: { rom: RomGame; cloud: boolean }) => {
  const { navigate } = useRouter();
  const { data: saves } = useQuery(romSavesQuery(rom.id, cloud));
  // Stands after the hooks, which React needs to run in the same order on every render.
  if (!rom.playable) return null;
  const play: RouteOf<"game"> = { name: "game", kind: "rom", id: rom.id };
  // Also the case while the saves are loading or couldn't be read, so playing never waits for
  // them.
  if (!saves?.resume) return <Keycap icon="play" label="Play" variant="primary" onPress={() => navigate(play)} />;
  return (
    <>
      <Keycap
        icon="play"
        label="Resume"
        variant="primary"
        accessibilityLabel={`Resume: you left off ${when(saves.resume.updatedAt)}`}
        onPress={() => navigate({ ...play, resume: true })}
      />
      <Keycap icon="refresh" label="Play from your save" onPress={() => navigate(play)} />
    </>
  );
};
