/*
 * Loads one title from the request service and shows it under a Back button. The route's target
 * goes into `requestableTitleQuery`, and the answer drives both the page's name and art and the
 * choice made in `body`. `useRetry` and `useCurrent` are tied to that same answer.
 */
import { StyleSheet } from "react-native";
import { Page } from "../../../navigation/Page";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useRouter } from "../../../navigation/Router";
import type { RequestTarget } from "../../../source/contract/requests";
import { useCurrent } from "../../../source/hooks/useCurrent";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { useRetry } from "../../../source/hooks/useRetry";
import { useQuery } from "../../../source/query/useQuery";
import { Keycap } from "../../../ui/kit/Keycap";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { Message } from "../../../ui/kit/Message";
import { Skeleton } from "../../../ui/kit/Skeleton";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { RequestTitlePanel } from "./RequestTitlePanel";
import { requestableTitleQuery } from "./requestableTitleQuery";

/** The page of a title as the request service knows it, whether or not the server has it. */
export const RequestTitleScreen = (target: RequestTarget) => {
  const { phone, gutter } = useLayout();
  const { back } = useRouter();
  const { requests } = useFeatures();
  // Hooks can't be skipped, so a server without requests gets a null target, for which the query's
  // `load` gives null without asking the source.
  const answer = useQuery(requestableTitleQuery(requests ? target : null));
  useRetry(answer);
  const { data: title, error, reload } = answer;
  useCurrent(reload);

  // The order matters: a title that is there is shown even if an error is set as well.
  const body = () => {
    if (!requests) return <Message title="This server doesn't take requests." />;
    if (title) return <RequestTitlePanel title={title} tvdbId={target.tvdbId} />;
    // Undefined data means no answer yet, while null is an answer without a title. Testing for a
    // falsy title here would leave the skeleton up for good after a null.
    if (title === undefined && error === undefined)
      return <Skeleton width={phone ? "100%" : 760} height={phone ? 420 : 340} radius={24} />;
    // Both endings share this sentence, but only a failure offers to load again.
    const notFound = "This title couldn't be found.";
    return error === undefined ? (
      <Message title={notFound} />
    ) : (
      <LoadFailed title={notFound} error={error} onRetry={reload} />
    );
  };

  return (
    <Page
      name={title?.title}
      testID="request-title-screen"
      art={title?.backdrop ?? undefined}
      artHeight={phone ? 420 : 620}
    >
      <Box style={{ paddingTop: usePageTop(), paddingHorizontal: gutter }}>
        <Box style={styles.page}>
          <Keycap
            icon="chevronLeft"
            label="Back"
            size="sm"
            preferFocus
            onPress={() => back({ name: "search", query: "" })}
            style={styles.back}
          />
          {body()}
        </Box>
      </Box>
    </Page>
  );
};

const styles = StyleSheet.create({
  page: { gap: 24 },
  back: { alignSelf: "flex-start" },
});
