/*
 * Loads the services and the members by two separate queries and draws a row for each service,
 * with a form for adding one below. A change in a row or a saved form calls `reload`, which
 * belongs to the query of the services.
 */
import { StyleSheet } from "react-native";
import { query } from "../../../../source/query/query";
import { useQuery } from "../../../../source/query/useQuery";
import { Card } from "../../../../ui/forms/Card";
import { NotLoaded } from "../../../../ui/kit/NotLoaded";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import { AddForMember } from "./AddForMember";
import { addablePeople } from "./addablePeople";
import { SourceRow } from "./SourceRow";

const rowsQuery = query({ key: "member-tv:all", live: false, load: (source) => source.getMemberTvSources() });
const membersQuery = query({ key: "member-tv:members", live: false, load: (source) => source.getMemberTvMembers() });

/** Every member's television subscription, and who shares it. */
export const MemberTvAdmin = () => {
  const { data: rows, error, reload } = useQuery(rowsQuery);
  // Until the members are there, the empty list leaves nobody to add and keeps `AddForMember` off
  // the card.
  const { data: members = [] } = useQuery(membersQuery);
  // Owners "ann" and "ben" give "ann,ben". Only the first row gets this text, as its `place` is 0;
  // the others get an empty one.
  const owners = rows?.map(({ userId }) => userId).join() ?? "";
  return (
    <Card title={WORDS.admin.title} testID="member-tv-admin">
      {!rows && <NotLoaded error={error} />}
      {rows?.length === 0 && <T color={colors.muted}>{WORDS.admin.none}</T>}
      <Box style={styles.rows}>
        {rows?.map((row, place) => (
          <SourceRow
            key={row.userId}
            row={row}
            addable={addablePeople(members, rows)}
            others={place ? "" : owners}
            onChanged={reload}
          />
        ))}
      </Box>
      {members.length > 0 && <AddForMember members={members} owners={owners} onSaved={reload} />}
    </Card>
  );
};

const styles = StyleSheet.create({ rows: { gap: 14 } });
