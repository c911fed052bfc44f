/*
 * Sums up game requests for administrators and leads to the place where they are answered. The
 * parent passes in the jobs, while the bar itself looks up whether the server's admin tabs include
 * one for requests. That decides both the warning and where the key leads. Until the tabs are
 * known, the server counts as up to date.
 */
import { StyleSheet } from "react-native";
import { counted } from "../../../lib/counted";
import { useRouter } from "../../../navigation/Router";
import { REQUESTS_ADMIN_TAB } from "../../../navigation/routes/adminTabs";
import type { GameJob, GameRequestSettings } from "../../../source/contract/games";
import { extensionsQuery } from "../../../source/extensions/extensionsQuery";
import { findExtensionTab } from "../../../source/extensions/parseExtensions";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { useQuery } from "../../../source/query/useQuery";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { ACTIVE_JOB } from "../tiles/jobTexts";

type AdminBarProps = {
  /**
   * Counted as given, so this should hold everybody's requests and not just the user's own.
   */
  jobs: readonly GameJob[];
  /**
   * Any value but "open", a missing one included, reads as members having to ask. While `loading`
   * is set, the rule isn't shown.
   */
  mode?: GameRequestSettings["mode"];
  /** Both are still to come. */
  loading: boolean;
};

/** Tells administrators who waits for an answer. */
export const AdminBar = ({ jobs, mode, loading }: AdminBarProps) => {
  const { navigate } = useRouter();
  const { adminPanel } = useFeatures();
  // `adminPanel` may still be unknown, and only a definite true counts.
  const { data: tabs } = useQuery(extensionsQuery(adminPanel === true));
  const waiting = jobs.filter(({ state }) => state === "requested").length;
  // Requests that wait are left out, so that no job is counted in both texts.
  const onTheWay = jobs.filter(({ state }) => state !== "requested" && ACTIVE_JOB.has(state)).length;
  // Missing tabs mean that the answer is still to come. Without the first check the warning would
  // show up during each load.
  const isOutdated = tabs !== undefined && !findExtensionTab(tabs, REQUESTS_ADMIN_TAB);
  const rule = mode === "open" ? "Anyone signed in can get games" : "Members ask; admins approve";
  // Without the tab the key can only open the admin area in general, so it doesn't call for an
  // answer there.
  const isUrgent = waiting > 0 && !isOutdated;

  return (
    <Glass style={styles.bar} padding={16} testID="games-admin">
      <Box style={styles.text}>
        <T size={16} weight="700">
          {waiting > 0 ? `${counted(waiting, "game request")} waiting` : "Game requests"}
        </T>
        <T size={13} color={colors.muted}>
          {loading ? "Loading requests…" : [rule, onTheWay > 0 && `${onTheWay} on the way`].filter(Boolean).join(" · ")}
        </T>
        {isOutdated && (
          <T size={13} color={colors.warning}>
            This server's request tools need a newer Sources plugin.
          </T>
        )}
      </Box>
      <Keycap
        icon="shield"
        size="sm"
        label={isUrgent ? "Review" : "Admin"}
        variant={isUrgent ? "primary" : "default"}
        onPress={() => navigate(isOutdated ? { name: "admin" } : { name: "admin", tab: REQUESTS_ADMIN_TAB })}
      />
    </Glass>
  );
};

/**
 * With a basis of 220 the text keeps a readable width, and the key wraps below it where space is
 * short.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 14 },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 220, gap: 3 },
});
