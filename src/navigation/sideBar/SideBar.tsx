/*
 * Draws the navigation bar of a television and keeps two states: whether the focus is within, and
 * which button stands for the route on screen. The first comes from the focus handlers on the
 * glass and sets the bar's width and the rows' labels. The second is filled by the lit row through
 * its ref and tells the focus helpers which button to turn to. Pressing a row navigates; the
 * changed route then lights another row, which hands in its own button.
 */
import { memo, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useSession } from "../../source/hooks/useSession";
import { FocusEntry } from "../../ui/focus/FocusEntry";
import { FocusTrap } from "../../ui/focus/FocusTrap";
import { useFocusMeanwhile } from "../../ui/focus/useFocusMeanwhile";
import { Avatar } from "../../ui/kit/Avatar";
import { Glass } from "../../ui/kit/Glass";
import { TV_SIDE_BAR } from "../../ui/metrics/tvMetrics";
import { useLayout, useTvSafeArea } from "../../ui/metrics/useLayout";
import type { TapNode } from "../../ui/press/types";
import { Brand } from "../Brand";
import { LAYERS } from "../layers";
import { useFeatureParts } from "../parts/useFeatureParts";
import { useAccountKeyRoute } from "../profiles";
import { useRouter } from "../Router";
import { isAccountPage } from "../sections";
import { useFocusWithin } from "../useFocusWithin";
import { useNavItems } from "../useNavItems";
import { useUserName } from "../useUserName";
import { SideBarRow } from "./SideBarRow";

// The account's button is far below the others, and what is on the page is nearer to them.
const UPRIGHT = ["up", "down"] as const;

/** A television's bar down the left edge. It opens over the page while the focus is in it. */
export const SideBar = memo(() => {
  // There are no props, so `memo` keeps the bar from being drawn again with its parent; changes
  // reach it through these hooks and its own state.
  const { route, navigate } = useRouter();
  const { height } = useLayout();
  const margin = useTvSafeArea();
  const session = useSession();
  const sections = useNavItems();
  const { CastStatusRow } = useFeatureParts();
  const accountRoute = useAccountKeyRoute({ name: "settings", section: "appearance" });
  const [open, setOpen] = useState(false);
  // State and not a ref, because `FocusEntry` gets the button as a prop and needs a new drawing
  // when it changes.
  const [current, setCurrent] = useState<TapNode | null>(null);
  useFocusMeanwhile(() => current);
  const focusHandlers = useFocusWithin(true, setOpen);

  const name = useUserName();
  // Only the lit row gets the setter. When another row is lit, React clears the old ref before it
  // sets the new one, so the new button is what remains; when none is lit, it stays null.
  const entry = (lit: boolean) => ({ lit, open, keyRef: lit ? setCurrent : undefined });

  // The margin is added to the glass's width and also moves the column in, so the glass reaches
  // the screen's edge while the buttons keep clear of it. The column is as wide as the buttons
  // even when the bar is open, so they stay where they are and only the labels appear beside them.
  return (
    <Glass
      live
      alpha={open ? 0.95 : 0.55}
      radius={0}
      padding={0}
      role="navigation"
      accessibilityLabel="Primary"
      testID="side-bar"
      style={[styles.bar, RIGHT_BORDER, { height, width: margin.x + (open ? TV_SIDE_BAR.open : TV_SIDE_BAR.keys) }]}
      {...focusHandlers}
    >
      <FocusEntry target={current} style={[styles.column, { left: margin.x, top: margin.y, bottom: margin.y }]}>
        <FocusTrap ways={UPRIGHT} style={styles.rows}>
          <View style={styles.logo}>
            <Brand height={TV_SIDE_BAR.logo - 8} />
          </View>
          <SideBarRow
            {...entry(route.name === "search")}
            label="Search"
            icon="search"
            onPress={() => navigate({ name: "search", query: "" })}
          />
          {sections.map((section) => (
            <SideBarRow
              key={section.name}
              {...entry(section.match(route))}
              label={section.label}
              icon={section.icon}
              onPress={() => navigate(section.route)}
            />
          ))}
          <View style={styles.space} />
          {CastStatusRow && <CastStatusRow open={open} />}
          <SideBarRow
            {...entry(isAccountPage(route))}
            label={name}
            accessibilityLabel={`Account: ${name}`}
            onPress={() => navigate(accountRoute)}
          >
            <Avatar name={name} color={session?.avatarColor} image={session?.avatarUrl} size={TV_SIDE_BAR.key - 8} />
          </SideBarRow>
        </FocusTrap>
      </FocusEntry>
    </Glass>
  );
});

// Glass has its border beside the sheet's classes, which don't reach it.
const RIGHT_BORDER = { borderTopWidth: 0, borderBottomWidth: 0, borderLeftWidth: 0 };

/**
 * The bar is positioned absolutely, so opening it covers the page and doesn't push it aside.
 * `space` takes up the height left over, which puts the cast row and the account at the bottom.
 */
const styles = StyleSheet.create({
  bar: {
    position: "absolute",
    left: 0,
    top: 0,
    zIndex: LAYERS.bar,
  },
  column: { position: "absolute", width: TV_SIDE_BAR.keys },
  rows: { flex: 1, gap: TV_SIDE_BAR.gap, alignItems: "center" },
  logo: { height: TV_SIDE_BAR.logo, justifyContent: "center" },
  space: { flex: 1 },
});
