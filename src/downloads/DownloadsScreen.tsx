/*
 * Lists the downloads of this device, with the keys that suit the state of each. The lines keep no
 * state of their own: a key calls the source with the item's id, and what a line shows changes
 * only with the item it is given. The screen reads the same query as the download key.
 */
import { Page } from "../navigation/Page";
import { PageMessage } from "../navigation/PageMessage";
import { usePageTop } from "../navigation/page/usePageTop";
import { useRouter } from "../navigation/Router";
import type { DownloadItem } from "../source/contract/downloads";
import { downloadsQuery } from "../source/deviceDownloads/downloadsQuery";
import { useQuery } from "../source/query/useQuery";
import { useSource } from "../source/SourceProvider";
import { Keycap } from "../ui/kit/Keycap";
import { useLayout } from "../ui/metrics/useLayout";
import { Box } from "../ui/primitives/Box";
import { Heading } from "../ui/primitives/Heading";
import { T } from "../ui/primitives/T";
import { colors } from "../ui/theme/tokens";

/**
 * Progress is a fraction, so 0.426 reads as 43%. A state other than the four named here, such as
 * queued, reads as Waiting. The size is told only once the download is done.
 */
const stateLine = ({ state, progress, sizeGb, error }: DownloadItem) => {
  if (state === "done") return `Ready · ${sizeGb} GB`;
  if (state === "failed") return error ?? "Failed";
  return `${state === "downloading" ? "Downloading" : state === "paused" ? "Paused" : "Waiting"} · ${Math.round(progress * 100)}%`;
};

const DownloadLine = ({ item }: { item: DownloadItem }) => {
  const source = useSource();
  const { navigate } = useRouter();
  const { id, titleId, episodeId, state, name, episodeLabel } = item;
  // Queued items can be paused as well, before anything of them has arrived.
  const isPausable = state === "downloading" || state === "queued";
  // At most one of Play, Pause and Resume is shown, since their states exclude each other, while
  // the key to delete is there in every state. Retry and Resume are the same call under different
  // words.
  return (
    <Box style={{ flexDirection: "row", alignItems: "center", flexWrap: "wrap", gap: 12 }} testID="download-line">
      <Box style={{ flexGrow: 1, flexBasis: 220, gap: 4 }}>
        <T size={17} weight="700">
          {[name, episodeLabel].filter(Boolean).join(" · ")}
        </T>
        <T color={colors.muted}>{stateLine(item)}</T>
      </Box>
      {state === "done" && (
        <Keycap icon="play" label="Play" onPress={() => navigate({ name: "play", id: titleId, episodeId })} />
      )}
      {isPausable && <Keycap icon="pause" label="Pause" onPress={() => void source.pauseDownload(id)} />}
      {(state === "paused" || state === "failed") && (
        <Keycap
          icon="refresh"
          label={state === "failed" ? "Retry" : "Resume"}
          onPress={() => void source.resumeDownload(id)}
        />
      )}
      <Keycap icon="trash" accessibilityLabel={`Delete ${name}`} onPress={() => void source.deleteDownload(id)} />
    </Box>
  );
};

/** What this device keeps. */
export const DownloadsScreen = () => {
  const { gutter } = useLayout();
  const { data } = useQuery(downloadsQuery);
  const top = usePageTop();
  // The message needs a list that is known to be empty. While data is still undefined, the heading
  // stands alone, so nobody is told that nothing was downloaded before that is known.
  return (
    <Page name="Downloads" testID="downloads-screen">
      {data?.length === 0 ? (
        <PageMessage
          level={1}
          title="Nothing downloaded yet"
          text="Films and episodes that you download play here without a connection."
        />
      ) : (
        <Box style={{ paddingTop: top, paddingHorizontal: gutter, paddingBottom: 40, gap: 24 }}>
          <Heading level={1} size={32}>
            Downloads
          </Heading>
          {data?.map((item) => (
            <DownloadLine key={item.id} item={item} />
          ))}
        </Box>
      )}
    </Page>
  );
};
