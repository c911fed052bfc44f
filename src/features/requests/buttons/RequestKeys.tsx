import { StyleSheet } from "react-native";
import type { RequestAsk, RequestableSeason, RequestTarget } from "../../../source/contract/requests";
import { useCurrent } from "../../../source/hooks/useCurrent";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { useRetry } from "../../../source/hooks/useRetry";
import { useSession } from "../../../source/hooks/useSession";
import { useQuery } from "../../../source/query/useQuery";
import { useSource } from "../../../source/SourceProvider";
import type { KeySize } from "../../../ui/kit/keyLook";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { AskKey } from "./AskKey";
import { requestKeys } from "./requestButton";
import { requestStatusQuery } from "./requestStatusQuery";

type RequestKeysProps = {
  target: RequestTarget;
  title: string;
  year?: number | null;
  poster?: string | null;
  /** Those that the title is known to have. */
  seasons?: readonly Pick<RequestableSeason, "number" | "name">[] | null;
  size?: KeySize;
  /** On a television, takes the focus when it is shown. */
  preferFocus?: boolean;
};

const hasIds = ({ kind, tmdbId, tvdbId }: RequestTarget) => Boolean(tmdbId || (kind === "show" && tvdbId));

/** Tells that nothing more is to come here, be it buttons or none. */
const Settled = () => <Box testID="request-keys-settled" pointerEvents="none" aria-hidden style={styles.settled} />;

const KeysForTitle = ({ target, title, year, poster, seasons = null, size = "md", preferFocus }: RequestKeysProps) => {
  const source = useSource();
  const { phone } = useLayout();
  const isAdmin = useSession()?.isAdmin === true;
  const wanted = useFeatures().requests && hasIds(target) ? target : null;
  const answer = useQuery(requestStatusQuery(wanted));
  const { data: status, loading, reload } = answer;
  useCurrent(reload);
  const offersFourK = status?.fourKOffered === true;
  const fourK = useQuery(requestStatusQuery(offersFourK ? wanted : null, true));
  useRetry(answer);
  useRetry(fourK);

  if (!wanted) return <Settled />;
  const waitsForFourK = offersFourK && fourK.data === undefined && fourK.error === undefined;
  if ((status === undefined && loading) || waitsForFourK) return null;

  const send = async (choice: Pick<RequestAsk, "seasons" | "fourK">) => {
    await source.requestTitle({
      ...target,
      ...choice,
      title,
      year: year ?? undefined,
      poster: poster ?? undefined,
    });
    // The button is busy until it can say what came of it. Its own reading joins this one.
    await source.getRequestStatus(target, choice).catch(() => {});
  };

  const options = { kind: target.kind, seasons: seasons?.map(({ number }) => number) ?? null, isAdmin };
  const keys = requestKeys(status ?? null, (offersFourK && fourK.data) || null, options);
  if (keys.main.kind === "hidden" && keys.fourK.kind === "hidden") return <Settled />;
  const shared = { title, seasons: seasons ?? [], size, send };
  return (
    <Box testID="request-keys" style={[styles.keys, phone && size === "lg" && styles.line]}>
      <AskKey {...shared} button={keys.main} preferFocus={preferFocus} />
      <AskKey {...shared} button={keys.fourK} fourK />
      <Settled />
    </Box>
  );
};

/** Asks for a title that the server lacks, or for a better copy of one that it has, and tells where that stands. */
export const RequestKeys = (props: RequestKeysProps) => {
  const { kind, tmdbId, tvdbId } = props.target;
  return <KeysForTitle key={`${kind}|${tmdbId}|${tvdbId}`} {...props} />;
};

const styles = StyleSheet.create({
  keys: { flexDirection: "row", flexWrap: "wrap", alignItems: "flex-start", gap: 10 },
  // Beside a phone's other large buttons there is no room.
  line: { width: "100%" },
  settled: { position: "absolute", width: 0, height: 0 },
});
