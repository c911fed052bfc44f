/*
 * Tells that no song plays and offers the way back, which has the preferred focus, and a key to
 * start a Jam where the features include Jams.
 */
import { PageMessage } from "../../../navigation/PageMessage";
import { useRouter } from "../../../navigation/Router";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Keycap } from "../../../ui/kit/Keycap";
import { JamStartKey } from "../jam/JamStartKey";

export const NothingPlaying = () => {
  const { back } = useRouter();
  const { jams } = useFeatures();
  return (
    <PageMessage level={1} title="Nothing playing" text="">
      <Keycap icon="chevronLeft" label="Back" preferFocus onPress={() => back({ name: "music" })} />
      {jams && <JamStartKey />}
    </PageMessage>
  );
};
