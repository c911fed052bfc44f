/*
 * Shows the keys that start a ROM, choosing label and route by whether the saves list holds a
 * resume point. Until that list arrives, or when cloud is false and the query yields null, the one
 * key reads Play and opens the game without the resume flag.
 */
import { useRouter } from "../../../navigation/Router";
import type { RouteOf } from "../../../navigation/routes/Route";
import type { RomGame } from "../../../source/contract/games";
import { useQuery } from "../../../source/query/useQuery";
import { Keycap } from "../../../ui/kit/Keycap";
import { romSavesQuery } from "./romSavesQuery";
import { when } from "./saveTexts";

/** Starts a copy of the library: where the user left it, or from its own save. */
export const PlayKeys = ({ rom, cloud, preferFocus }: { rom: RomGame; cloud: boolean; preferFocus: boolean }) => {
  const { navigate } = useRouter();
  const { data: saves } = useQuery(romSavesQuery(rom.id, cloud));
  // Stands below both hooks, since React needs the same hooks to run on each render.
  if (!rom.playable) return null;
  const play: RouteOf<"game"> = { name: "game", kind: "rom", id: rom.id };
  const resume = saves?.resume;
  return (
    <>
      <Keycap
        name={`play ${rom.id}`}
        icon="play"
        label={resume ? "Resume" : "Play"}
        variant="primary"
        preferFocus={preferFocus}
        accessibilityLabel={resume ? `Resume: you left off ${when(resume.updatedAt)}` : undefined}
        onPress={() => navigate(resume ? { ...play, resume: true } : play)}
      />
      {resume && <Keycap icon="refresh" label="Play from your save" onPress={() => navigate(play)} />}
    </>
  );
};
