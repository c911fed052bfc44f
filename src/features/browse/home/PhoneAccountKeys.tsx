/*
 * Puts two keys side by side, one for search and one for the account. Search opens with an empty
 * query. The account key goes where `useAccountKeyRoute` says, which is given the settings menu as
 * its route.
 */
import { StyleSheet } from "react-native";
import { useAccountKeyRoute } from "../../../navigation/profiles";
import { useRouter } from "../../../navigation/Router";
import { useUserName } from "../../../navigation/useUserName";
import { useSession } from "../../../source/hooks/useSession";
import { Avatar } from "../../../ui/kit/Avatar";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";

/** What the top bar offers elsewhere. */
export const PhoneAccountKeys = () => {
  const { navigate } = useRouter();
  // There may be no session, in which case the avatar gets the name alone, without a color or an
  // image.
  const session = useSession();
  const accountRoute = useAccountKeyRoute({ name: "settings", section: "menu" });
  const name = useUserName();
  return (
    <Box style={styles.keys}>
      <Keycap
        icon="search"
        role="link"
        accessibilityLabel="Search"
        style={styles.key}
        onPress={() => navigate({ name: "search", query: "" })}
      />
      <Keycap
        square
        role="link"
        accessibilityLabel={`Account: ${name}`}
        style={styles.key}
        onPress={() => navigate(accountRoute)}
      >
        <Avatar name={name} color={session?.avatarColor} image={session?.avatarUrl} size={34} />
      </Keycap>
    </Box>
  );
};

/**
 * The avatar of 34 has to fit inside the key of 42, so change the two sizes together.
 */
const styles = StyleSheet.create({
  keys: { flexDirection: "row", gap: 10 },
  key: { width: 42, height: 42 },
});
