/*
 * Draws one profile as a key with picture and name, and adds a remove button below it while
 * profiles are managed. It keeps no state: the parent says which tile is busy, armed or to be
 * focused, and hears of presses through `onPick` and `onRemove`. Managing turns the picture's key
 * off, so a press can't open a profile by mistake.
 */
import { StyleSheet, View } from "react-native";
import type { ProfileTile } from "../../../source/contract/profiles";
import { Icon } from "../../../ui/icons/Icon";
import { Avatar } from "../../../ui/kit/Avatar";
import { Keycap } from "../../../ui/kit/Keycap";
import { Pulse } from "../../../ui/motion/Pulse";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { FocusButton } from "../FocusButton";
import type { TileSize } from "./tileSize";
import { tileStyles } from "./tileStyles";

type ProfileTileButtonProps = {
  tile: ProfileTile;
  /**
   * `width` and `height` are for the key and `picture` is for the avatar; `size` only decides how
   * large the lock and the name are.
   */
  measures: TileSize;
  managing: boolean;
  /** With each removal the remove keys are new, so that the one that is to have the focus takes it again. */
  removals: number;
  /** Its remove button waits for the second press. */
  armed: boolean;
  /** It is being opened or removed. */
  busy: boolean;
  /** Another one is. */
  blocked: boolean;
  /**
   * Goes to the picture's key, or to the remove button while managing, since the key is disabled
   * then.
   */
  takesFocus: boolean;
  onPick: () => void;
  /**
   * Called at every press, the first one included. The parent has to tell them apart and set
   * `armed`; here that changes only the wording.
   */
  onRemove: () => void;
};

/**
 * What a screen reader says for the picture's key. A locked profile of Ana that is signed out
 * gives "Sign in again as Ana, locked", and while managing just "Ana, locked", as the key opens
 * nothing then.
 */
const labelOf = ({ userName, signedOut, locked }: ProfileTile, managing: boolean) => {
  const name = managing ? userName : `${signedOut ? "Sign in again as" : "Open"} ${userName}`;
  return locked ? `${name}, locked` : name;
};

/** One person of this device. */
export const ProfileTileButton = ({
  tile,
  measures: { size, width, height, picture },
  managing,
  removals,
  armed,
  busy,
  blocked,
  takesFocus,
  onPick,
  onRemove,
}: ProfileTileButtonProps) => {
  const { userName, avatarColor, avatarUrl, active, locked, signedOut } = tile;
  // The lock and the name share this colour, so both stay readable on the active tile's accent.
  const ink = active ? colors.onAccent : colors.text;
  return (
    <View role="listitem" style={[tileStyles.item, { width }]}>
      <Keycap
        testID="profile-tile"
        accessibilityLabel={labelOf(tile, managing)}
        aria-current={active || undefined}
        selected={active}
        disabled={managing || blocked}
        aria-busy={busy}
        preferFocus={!managing && takesFocus}
        onPress={onPick}
        width={width}
        style={[tileStyles.key, { height }]}
      >
        <Pulse ms={1200} active={busy}>
          <Avatar name={userName} color={avatarColor} image={avatarUrl} size={picture} />
        </Pulse>
        <Box style={styles.name}>
          {locked && (
            <Box testID="profile-lock-mark">
              <Icon name="lock" size={size > 120 ? 15 : 13} color={ink} />
            </Box>
          )}
          <T lines={1} weight="700" size={size > 120 ? 17 : 14} color={ink} style={styles.text}>
            {userName}
          </T>
        </Box>
      </Keycap>
      {signedOut && (
        <T mono size={11} weight="700" color={colors.warning}>
          SIGN IN AGAIN
        </T>
      )}
      {managing && (
        <FocusButton
          key={removals}
          testID="remove-profile"
          size="sm"
          variant="danger"
          icon="trash"
          label={armed ? "Confirm" : "Remove"}
          accessibilityLabel={armed ? `Confirm: remove ${userName}` : `Remove ${userName}`}
          takesFocus={takesFocus}
          onPress={onRemove}
        />
      )}
    </View>
  );
};

/**
 * The row is never wider than its key, and the text may shrink, so a long name gives way and the
 * lock keeps its room.
 */
const styles = StyleSheet.create({
  name: { flexDirection: "row", alignItems: "center", justifyContent: "center", gap: 6, maxWidth: "100%" },
  text: { flexShrink: 1 },
});
