/*
 * Loads the user's requests, reads them again at a steady interval and shows one row for each. The
 * query's data and error decide between rows, a hint for an empty list, a placeholder while
 * loading and an error message.
 */
import { StyleSheet } from "react-native";
import { failureSentence } from "../../../lib/failureReason";
import { useReloadEvery } from "../../../source/hooks/useReloadEvery";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { Glass } from "../../../ui/kit/Glass";
import { Skeleton } from "../../../ui/kit/Skeleton";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { RequestRow } from "./RequestRow";

const EVERY_MS = 10_000;

/**
 * Defined once outside the component, so each render passes the same query object.
 */
const myRequestsQuery = query({ key: "my-requests", load: (source) => source.getMyRequests() });

export const MyRequestsSection = () => {
  const { data: requests, error, reload } = useQuery(myRequestsQuery);
  useReloadEvery(EVERY_MS, reload);

  // Data goes before the error: as long as the query holds a list, a failed reload doesn't replace
  // the rows with a message.
  return (
    <Glass testID="my-requests" style={styles.panel}>
      {requests?.map((request) => (
        <RequestRow key={request.id} request={request} />
      ))}
      {requests?.length === 0 && (
        <T color={colors.textSoft}>
          You haven't asked for anything yet. Search for a film or show: titles that aren't on this server can be
          requested from their page.
        </T>
      )}
      {!requests &&
        (error === undefined ? (
          <Skeleton width="100%" height={92} />
        ) : (
          <T role="alert" color={colors.dangerText}>
            {failureSentence(error)}
          </T>
        ))}
    </Glass>
  );
};

const styles = StyleSheet.create({ panel: { gap: 12 } });
