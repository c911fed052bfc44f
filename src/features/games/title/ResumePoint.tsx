/*
 * Shows the single resume point of a ROM with its picture and age, and lets the user start from it
 * or delete it. The point is read from the list in the props, so what is shown changes when the
 * panel reloads that list after an action. With no resume point, a sentence takes the place of the
 * picture and keys.
 */
import { useRouter } from "../../../navigation/Router";
import { useSource } from "../../../source/SourceProvider";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import type { SavePartProps } from "./InGameSave";
import { SaveSection, saveStyles } from "./SaveSection";
import { StateShot } from "./StateShot";
import { when } from "./saveTexts";
import { TwicePressedButton } from "./TwicePressedButton";

/** Where the user left the game. */
export const ResumePoint = ({ rom, list: { resume }, actions }: SavePartProps) => {
  // Needed for the delete, which is passed on as a task: the first press only arms the id
  // "resume", and the second one calls deleteRomSave.
  const source = useSource();
  // The route carries resume: true, which sets it apart from a plain start. The key is left out
  // for a ROM that isn't playable, but Delete stays, so the save can still be removed.
  const { navigate } = useRouter();
  return (
    <SaveSection
      title="RESUME POINT"
      about="Made for you each time you leave the game, so Resume picks up exactly where you stopped, even if you didn't save in the game. There's one; leaving again replaces it."
    >
      {resume ? (
        <Box style={[saveStyles.keys, { gap: 16 }]}>
          <StateShot
            romId={rom.id}
            target={{ kind: "resume-shot" }}
            label="Resume"
            hasShot={resume.shot}
            stamp={resume.updatedAt}
          />
          <Box style={{ gap: 10 }}>
            <T size={15} weight="600">{`You left off ${when(resume.updatedAt)}`}</T>
            <Box style={saveStyles.keys}>
              {rom.playable && (
                <Keycap
                  size="sm"
                  label="Resume"
                  variant="primary"
                  disabled={actions.running}
                  onPress={() => navigate({ name: "game", kind: "rom", id: rom.id, resume: true })}
                />
              )}
              <TwicePressedButton
                id="resume"
                label="Delete"
                confirm="Delete it?"
                armedLook="danger"
                actions={actions}
                task={() => source.deleteRomSave(rom.id, { kind: "resume" })}
              />
            </Box>
          </Box>
        </Box>
      ) : (
        <T size={15}>None yet. It's made when you leave the game.</T>
      )}
    </SaveSection>
  );
};
