import { useState } from "react";
import { useAudio } from "../../../navigation/audio/useAudio";
import { useRouter } from "../../../navigation/Router";
import { Keycap } from "../../../ui/kit/Keycap";
import type { KeySize } from "../../../ui/kit/keyLook";
import { useLayout } from "../../../ui/metrics/useLayout";
import { useTellFailure } from "../useTellFailure";
import { useJamAccess } from "./useJamAccess";
import { useStartJam } from "./useStartJam";

export const JamStartKey = ({ size = "md" }: { size?: KeySize }) => {
  const { phone } = useLayout();
  const { navigate } = useRouter();
  const members = useAudio(({ jam }) => jam?.members.length);
  const access = useJamAccess();
  const startJam = useStartJam();
  const tellFailure = useTellFailure();
  const [starting, setStarting] = useState(false);

  const start = async () => {
    setStarting(true);
    await startJam().catch(tellFailure);
    setStarting(false);
  };
  if (members === undefined && !access.start) return null;
  return members === undefined ? (
    <Keycap
      icon="headphones"
      label="Start a Jam"
      name="jam"
      variant="primary"
      size={size}
      grow={phone}
      disabled={starting}
      onPress={() => void start()}
    />
  ) : (
    <Keycap
      icon="headphones"
      label={`In a Jam · ${members}`}
      name="jam"
      selected
      size={size}
      grow={phone}
      onPress={() => navigate({ name: "now-playing", tab: "jam" })}
    />
  );
};
