/*
 * Lists the saved network shares on the home of Files, each with a press that opens it and another
 * that opens its sheet, and ends with a button for adding one. The query loads the shares, and its
 * `reload` goes down as `onChanged`, so that the list is read again after the sheet's removal has
 * ended.
 */
import { useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { useFocusWhenGone } from "../../../ui/focus/useFocusWhenGone";
import { Eyebrow } from "../../../ui/kit/Eyebrow";
import { Keycap } from "../../../ui/kit/Keycap";
import type { TapNode } from "../../../ui/press/types";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { networkShares } from "../instances";
import { SHARE_FORM_PLACE } from "../placeNames";
import { FileRow } from "../screens/FileRow";
import { sharesSupported } from "../supported";
import { type NetworkShare, shareLabel } from "./NetworkShare";
import { ShareSheet } from "./ShareSheet";

/**
 * Made once for the module, so that each render hands `useQuery` the same query.
 */
const sharesQuery = query({ key: "network-shares", live: false, load: () => networkShares.list() });

type SharesProps = { shares: readonly NetworkShare[]; onChanged: () => void };

const Shares = ({ shares, onChanged }: SharesProps) => {
  const { navigate } = useRouter();
  // The share whose sheet is open; undefined while there's none.
  const [opened, setOpened] = useState<NetworkShare>();
  const addKey = useRef<TapNode>(null);
  // The ids are joined because a string compares by value, while a new array would differ at each
  // render. Removing the first of "s1,s2" gives "s2"; a new label changes nothing here.
  useFocusWhenGone(addKey, shares.map(({ id }) => id).join());
  return (
    <>
      {shares.map((share) => (
        <FileRow
          key={share.id}
          icon="wifi"
          title={shareLabel(share)}
          onPress={() => navigate({ name: "files", place: share.id })}
          onMore={() => setOpened(share)}
          testID="files-share"
        />
      ))}
      {shares.length === 0 && <T color={colors.muted}>No shares yet.</T>}
      <Keycap
        ref={addKey}
        icon="plus"
        label="Add a share"
        onPress={() => navigate({ name: "files", place: SHARE_FORM_PLACE })}
        style={styles.add}
        testID="add-share"
      />
      {opened && <ShareSheet share={opened} onClose={() => setOpened(undefined)} onRemoved={onChanged} />}
    </>
  );
};

/** The saved shares; nothing where the device can't read any. */
export const NetworkSharesHome = () => {
  const { data: shares, reload } = useQuery(sharesQuery);
  // Stands after the hook, since React needs the same hooks in the same order at each render.
  if (!sharesSupported()) return null;
  return (
    <>
      <Eyebrow style={styles.heading}>NETWORK SHARES</Eyebrow>
      {shares && <Shares shares={shares} onChanged={reload} />}
    </>
  );
};

const styles = StyleSheet.create({ heading: { marginTop: 18 }, add: { alignSelf: "flex-start" } });
