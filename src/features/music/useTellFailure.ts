import { failureSentence } from "../../lib/failureReason";
import { useAudio } from "../../source/audio/useAudio";

/** Says why something wasn't done, where the player says what it has to say. */
export const useTellFailure = () => {
  const notify = useAudio((audio) => audio.notify);
  return (error: unknown) => notify(failureSentence(error));
};
