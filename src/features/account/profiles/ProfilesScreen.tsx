/*
 * Puts the profile picker on a full screen: heading, note, tiles, removal warning and buttons,
 * with the PIN prompt over them while a locked profile is chosen. `useProfilePicker` holds the
 * state and the actions; this component decides what is shown and what the Back key does. Managing
 * swaps the heading and brings in the warning, and on a television Back ends it.
 */
import { BackHandler, StyleSheet, View } from "react-native";
import { Brand } from "../../../navigation/Brand";
import { useSession } from "../../../source/hooks/useSession";
import { useSafeArea } from "../../../ui/metrics/safeArea";
import { useLayout } from "../../../ui/metrics/useLayout";
import { useCloseLayer, useCloseOnBack } from "../../../ui/overlays/closing";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { Scroller } from "../../../ui/scroll/Scroller";
import { colors } from "../../../ui/theme/tokens";
import { BrandGlow } from "../BrandGlow";
import { useSignInStart } from "../useSignInStart";
import { PickerButtons } from "./PickerButtons";
import { ProfileTiles } from "./ProfileTiles";
import { ProfileUnlock } from "./ProfileUnlock";
import { type PickerOptions, useProfilePicker } from "./useProfilePicker";

/**
 * Shown between the first and the second press on a tile's remove key, while `picker.armed` is
 * set.
 */
const REMOVAL_WARNING =
  "Removing a profile signs it out on this device and deletes what it keeps here, its downloads included.";

type ProfilesScreenProps = PickerOptions & {
  /** Opened by somebody who is signed in, from inside the app. */
  asked: boolean;
};

/** Who's watching? */
export const ProfilesScreen = ({ asked, ...options }: ProfilesScreenProps) => {
  const { phone, tv } = useLayout();
  const { top, bottom } = useSafeArea();
  const { notice } = useSignInStart();
  // `asked` tells how the screen was opened, the session whether somebody is signed in now. The
  // picker leaves an active locked profile at the start, so the two can differ while the screen
  // stands, and the buttons count as inside only when both hold.
  const signedIn = useSession() !== null;
  const picker = useProfilePicker(options);
  const { managing, locked } = picker;
  // The picker's own note, about a profile that wouldn't open, goes before the notice from the
  // sign-in.
  const note = picker.note ?? notice;

  // The conditions of these two exclude each other: while managing, Back ends that, and the app
  // can be left with the next press. Somebody who came from inside the app gets no exit here.
  useCloseLayer(() => picker.manage(false), tv && managing);
  useCloseOnBack(() => BackHandler.exitApp(), tv && !managing && !asked);

  return (
    <View role="main" style={styles.screen} testID="profiles-screen">
      <BrandGlow />
      <Scroller
        contentContainerStyle={[
          styles.content,
          { paddingTop: 28 + top, paddingBottom: 28 + bottom },
          tv && styles.tvContent,
        ]}
      >
        <Brand height={phone ? 32 : 40} />
        <Heading level={1} size={phone ? 26 : 34} shadow={false}>
          {managing ? "Manage profiles" : "Who's watching?"}
        </Heading>
        {note && (
          <T role="alert" color={colors.dangerText} style={styles.centred} testID="session-ended-note">
            {note}
          </T>
        )}
        <ProfileTiles picker={picker} />
        {managing && (
          // It has its room from the start: the button to be pressed again must not move.
          <T role="status" weight="500" color={colors.textSoft} style={[styles.warning, tv && styles.tvWarning]}>
            {picker.armed ? REMOVAL_WARNING : " "}
          </T>
        )}
        <PickerButtons
          managing={managing}
          onManage={picker.tiles.length > 0 ? picker.manage : undefined}
          inside={asked && signedIn}
        />
      </Scroller>
      {locked && (
        <ProfileUnlock tile={locked} onUnlocked={picker.unlocked} onForgot={picker.forgot} onClose={picker.closed} />
      )}
    </View>
  );
};

/**
 * `tvContent` comes last in the list of styles, so on a television its paddings of 14 replace the
 * 28 plus safe area. Elsewhere a top inset of 20 gives 48.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, overflow: "hidden", backgroundColor: colors.bg },
  content: {
    flexGrow: 1,
    alignItems: "center",
    justifyContent: "center",
    gap: 28,
    paddingHorizontal: 18,
  },
  tvContent: { gap: 16, paddingTop: 14, paddingBottom: 14 },
  centred: { textAlign: "center" },
  warning: { textAlign: "center", maxWidth: 560, minHeight: 40 },
  tvWarning: { maxWidth: 860, minHeight: 20 },
});
