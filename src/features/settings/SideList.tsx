/*
 * Draws the side list of the settings: the signed-in user, links to other pages, the section tabs
 * and the sign-out button. Session, features and feature parts decide which links appear, while
 * the tabs and the opened one come from the parent. On a television the opened tab's node is kept
 * in state and handed to `SectionList`, which sends incoming focus there. Opening a section only
 * navigates; the new `opened` then arrives through the props.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { useFeatureParts } from "../../navigation/parts/useFeatureParts";
import { useRouter } from "../../navigation/Router";
import type { Route } from "../../navigation/routes/Route";
import { useUserName } from "../../navigation/useUserName";
import { needsHttps } from "../../platform/securePage";
import { useFeatures } from "../../source/hooks/useFeatures";
import { useSession } from "../../source/hooks/useSession";
import { Avatar } from "../../ui/kit/Avatar";
import { Glass } from "../../ui/kit/Glass";
import { useLayout } from "../../ui/metrics/useLayout";
import type { TapNode } from "../../ui/press/types";
import { Box } from "../../ui/primitives/Box";
import { T } from "../../ui/primitives/T";
import { colors } from "../../ui/theme/tokens";
import { ListButton } from "./ListButton";
import { SectionButtons, SectionList, SectionPlace } from "./SectionList";
import { SignOutButton } from "./SignOutButton";
import { TabKey } from "./TabKey";
import type { TabId } from "./tabs";

/**
 * Each route is used twice, for the link's address and for its press, so the constant keeps both
 * the same.
 */
const ADMIN: Route = { name: "admin" };
const REQUESTS: Route = { name: "settings", section: "requests" };
const DOWNLOADS: Route = { name: "downloads" };
const FILES: Route = { name: "files" };

/**
 * An admin on a server named "Home" sees "ADMIN · HOME", others just "HOME".
 */
const UserBlock = () => {
  const session = useSession();
  const name = useUserName();
  // Without a session this is an empty string, so the block can be drawn before the session is
  // there.
  const server = session?.server.toUpperCase() ?? "";
  return (
    <Box style={styles.user}>
      <Avatar name={name} size={44} color={session?.avatarColor} image={session?.avatarUrl} />
      <Box style={styles.names}>
        <T size={17} weight="700" lines={1}>
          {name}
        </T>
        <T mono size={10} lines={1} color={colors.muted}>
          {session?.isAdmin ? `ADMIN · ${server}` : server}
        </T>
      </Box>
    </Box>
  );
};

type SideListProps = { tabs: readonly TabId[]; opened: TabId; onSignOut: () => void };

/** Who is signed in, the sections, and the way to the user's other pages. */
export const SideList = ({ tabs, opened, onSignOut }: SideListProps) => {
  const { phone, tv } = useLayout();
  const { navigate } = useRouter();
  // Downloads can be listed without this feature, so it gets a name of its own and is combined
  // with the check below.
  const { requests, downloads: canDownload } = useFeatures();
  // Where only the address is in the way, their page says so.
  const downloads = canDownload || (needsHttps() && !tv);
  const { DownloadShare, localFilesSupported } = useFeatureParts();
  // Only hides or shows the link; a missing session counts as not being an admin.
  const isAdmin = useSession()?.isAdmin === true;
  // State rather than a plain ref, because `SectionList` has to render again when the node
  // changes. When another tab opens, React first clears the old ref with null and then sets the
  // new one, so the new node is what remains. Off the television `SectionPlace` attaches no ref,
  // and this stays null.
  const [place, setPlace] = useState<TapNode | null>(null);

  // `SectionList` stands outside the glass panel and takes the focus, while `SectionButtons`
  // inside it does the scrolling.
  return (
    <SectionList openSection={place}>
      <Glass role="navigation" accessibilityLabel="Settings sections" style={phone ? styles.whole : styles.aside}>
        <SectionButtons>
          <UserBlock />
          {isAdmin && (
            <ListButton
              route={ADMIN}
              label="Admin panel"
              icon="shield"
              iconRight="chevronRight"
              variant="primary"
              testID="open-admin-panel"
              onPress={() => navigate(ADMIN)}
            />
          )}
          {requests && (
            <ListButton
              route={REQUESTS}
              label="My requests"
              icon="film"
              iconRight="chevronRight"
              testID="open-my-requests"
              onPress={() => navigate(REQUESTS)}
            />
          )}
          {tabs.map((id) => {
            // On a phone the list is on screen without a section beside it, so no tab is marked as
            // open there.
            const isOpened = !phone && id === opened;
            // Beside an open section, choosing another replaces the history entry, so going back
            // leaves the settings instead of walking through each section seen. On a phone a new
            // entry is added, and going back returns to the list. Only the opened tab gets
            // `setPlace`; if others had it too, their nodes would overwrite the right one.
            return (
              <SectionPlace key={id} onPlace={isOpened ? setPlace : undefined}>
                <TabKey
                  id={id}
                  open={isOpened}
                  preferFocus={tv && isOpened}
                  onPress={() => navigate({ name: "settings", section: id }, { replace: !phone })}
                />
              </SectionPlace>
            );
          })}
          {downloads && (
            <ListButton
              route={DOWNLOADS}
              label="Downloads"
              icon="download"
              iconRight="chevronRight"
              style={styles.apart}
              testID="settings-downloads"
              onPress={() => navigate(DOWNLOADS)}
            >
              {tv && DownloadShare && <DownloadShare />}
            </ListButton>
          )}
          {localFilesSupported && (
            <ListButton
              route={FILES}
              label="Files"
              icon="folder"
              iconRight="chevronRight"
              style={!downloads && styles.apart}
              testID="settings-files"
              onPress={() => navigate(FILES)}
            />
          )}
          <SignOutButton style={styles.signOut} testID="settings-sign-out" onSignOut={onSignOut} />
        </SectionButtons>
      </Glass>
    </SectionList>
  );
};

/**
 * `apart` sets the links below the tabs off from them. Downloads carries it when shown; Files
 * takes it over only when Downloads is absent, so the extra space comes once.
 */
const styles = StyleSheet.create({
  whole: { width: "100%" },
  aside: { width: 300, alignSelf: "flex-start" },
  user: { flexDirection: "row", alignItems: "center", gap: 12, marginBottom: 8 },
  names: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 3 },
  apart: { marginTop: 4 },
  signOut: { marginTop: 8 },
});
