import { StyleSheet } from "react-native";
import { PRIVACY_URL } from "../../../lib/outsideLinks";
import { useFeatureParts } from "../../../navigation/parts/useFeatureParts";
import { useRouter } from "../../../navigation/Router";
import { Keycap } from "../../../ui/kit/Keycap";
import { keySizes } from "../../../ui/kit/keyLook";
import { OutsideButton } from "../../../ui/kit/OutsideButton";
import { useLayout } from "../../../ui/metrics/useLayout";

type SignInButtonsProps = {
  /** Profiles of this device led here. */
  fromProfiles: boolean;
  /** Absent unless the profile can be opened though its server can't be reached. */
  onOpenOffline?: () => void;
};

/** The ways out of the sign-in screen. */
export const SignInButtons = ({ fromProfiles, onOpenOffline }: SignInButtonsProps) => {
  const { navigate, back } = useRouter();
  const { localFilesSupported } = useFeatureParts();
  const { tv } = useLayout();
  const quiet = { variant: "quiet", size: "sm", style: tv && styles.inLine } as const;
  return (
    <>
      {fromProfiles && (
        <Keycap
          {...quiet}
          icon="chevronLeft"
          label="Back to profiles"
          onPress={() => back({ name: "profiles" })}
          testID="login-back"
        />
      )}
      {onOpenOffline && <Keycap icon="download" label="Open without the server" onPress={onOpenOffline} />}
      {localFilesSupported && (
        <Keycap icon="folder" label="Play files" onPress={() => navigate({ name: "files" })} testID="play-files" />
      )}
      <OutsideButton url={PRIVACY_URL} label="Privacy Policy" style={quiet.style} testID="login-privacy" />
    </>
  );
};

// In a television's column their text begins where the text above does.
const styles = StyleSheet.create({ inLine: { left: -keySizes.sm.space } });
