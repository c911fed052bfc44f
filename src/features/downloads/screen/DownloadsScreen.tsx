/*
 * Draws the downloads page: it takes the device's list of items, asks the source for their titles
 * and groups the items under those titles, films apart from series. The groups feed the movie
 * cards and the show panels, while the sync answer feeds everything about other devices. A
 * refusal, from the storage query or from the account, becomes the text under the heading and also
 * keeps the empty notice away. The width decides between two columns and one, and with it where
 * the devices and storage panels stand.
 */
import { type Ref, useRef } from "react";
import { StyleSheet } from "react-native";
import { titleArt } from "../../../cards/titleArt";
import { groupBy, unique } from "../../../lib/lists";
import { Page } from "../../../navigation/Page";
import { usePageTop } from "../../../navigation/page/usePageTop";
import { useFeatureParts } from "../../../navigation/parts/useFeatureParts";
import { useRouter } from "../../../navigation/Router";
import { useCountScreen } from "../../../navigation/usage/count";
import type { DownloadItem } from "../../../source/contract/downloads";
import type { Title } from "../../../source/contract/titles";
import { useDownloads } from "../../../source/deviceDownloads/DownloadsProvider";
import { useMayDownload } from "../../../source/deviceDownloads/useMayDownload";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { useFocusIfLost } from "../../../ui/focus/useFocusIfLost";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { useLayout } from "../../../ui/metrics/useLayout";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { DevicesPanel } from "../devices/DevicesPanel";
import { isStale, onDevice } from "../devices/deviceRules";
import { OtherDeviceDownloads } from "../devices/OtherDeviceDownloads";
import { type SyncAnswer, useDownloadSync } from "../devices/useDownloadSync";
import { inWatchingOrder } from "../inWatchingOrder";
import { ActiveDownloadsPanel } from "../progress/ActiveDownloadsPanel";
import { storageQuery } from "../storageQuery";
import { MovieDownload } from "./MovieDownload";
import { SavedOnDevice } from "./SavedOnDevice";
import { ShowDownloads } from "./ShowDownloads";
import { StoragePanel } from "./StoragePanel";

/**
 * The same ids serve as the query's deps and as what load asks for, so the two must stay together.
 */
const titlesQuery = (ids: readonly string[]) =>
  query<Title[]>({
    key: "downloaded-titles",
    deps: ids,
    // With nothing downloaded there is nothing to ask, so the source isn't called and the answer
    // is an empty list.
    load: async (source) => (ids.length > 0 ? source.getTitles(ids) : []),
  });

/** Below this width, one column stands under the other. */
const TWO_COLUMNS = 1080;

/** The downloads by title, without those whose title nobody knows any more. */
const useDownloadedTitles = (items: readonly DownloadItem[]) => {
  // Episodes of one series share a title id, so ids are made unique first: items of a, a and b ask
  // for a and b. Until the answer comes the list is empty, and so are both groups.
  const { data = [] } = useQuery(titlesQuery(unique(items.map(({ titleId }) => titleId))));
  const titles = new Map(data.map((title) => [title.id, title]));
  // Shaped for flatMap: a returned object stays as one entry and an empty array vanishes, which
  // drops a group whose title isn't in the answer.
  const known = ([titleId, group]: [string, DownloadItem[]]) => {
    const title = titles.get(titleId);
    return title ? { title, items: group } : [];
  };
  const groupsOf = (wanted: readonly DownloadItem[]) => [...groupBy(wanted, ({ titleId }) => titleId)].flatMap(known);
  // The items are split before they are grouped, and one without an episodeId counts as a film. A
  // film's group can hold several copies, each of which gets its own card below.
  return {
    movies: groupsOf(items.filter(({ episodeId }) => !episodeId)),
    shows: groupsOf(items.filter(({ episodeId }) => episodeId)),
  };
};

/**
 * The ref passes straight on to the Keycap, so that the screen can hold the key's node and give it
 * to useFocusIfLost.
 */
const BackButton = ({ ref }: { ref: Ref<TapNode> }) => {
  const { back } = useRouter();
  return (
    <Keycap
      ref={ref}
      size="sm"
      icon="chevronLeft"
      label="Back"
      preferFocus
      onPress={() => back({ name: "home" })}
      style={styles.start}
    />
  );
};

type HeadProps = { backKey: Ref<TapNode>; refusal: string | undefined };

/**
 * A phone gets no Back key, so backKey stays null there. The Files key needs local file support
 * and is left out on a television. A refusal takes the place of the usual sentence, not a line of
 * its own.
 */
const Head = ({ backKey, refusal }: HeadProps) => {
  const { phone, tv } = useLayout();
  const { navigate } = useRouter();
  const { localFilesSupported } = useFeatureParts();
  return (
    <Box style={styles.head}>
      {!phone && <BackButton ref={backKey} />}
      <Box style={styles.title}>
        <Heading level={1} size={phone ? 30 : 40}>
          Downloads
        </Heading>
        {localFilesSupported && !tv && (
          <Keycap size="sm" icon="folder" label="Files" onPress={() => navigate({ name: "files" })} />
        )}
      </Box>
      <T color={colors.textSoft}>
        {refusal ?? "Saved on this device for offline viewing. Subtitles download with each file."}
      </T>
    </Box>
  );
};

const Empty = () => (
  <Glass padding={28} style={styles.empty}>
    <Heading size={22} shadow={false}>
      Nothing downloaded yet
    </Heading>
    <T color={colors.muted}>Use the download key on any title or episode.</T>
  </Glass>
);

/**
 * Yields false, which React draws as nothing, unless another device has items or isStale picks out
 * one of the devices. So a stale device can bring up the section even when the item list is empty.
 */
const OtherDevices = ({ others }: { others: SyncAnswer["others"] }) =>
  (others.items.length > 0 || others.devices.some((device) => isStale(device, Date.now()))) && (
    <Box style={styles.section}>
      <Heading size={22}>On your other devices</Heading>
      {others.devices.map((device) => (
        <OtherDeviceDownloads key={device.id} device={device} items={inWatchingOrder(onDevice(others.items, device))} />
      ))}
    </Box>
  );

/** What this device keeps, the room that it has, and what the user's other devices hold. */
export const DownloadsScreen = () => {
  useCountScreen("downloads.open");
  const { phone, gutter, width } = useLayout();
  // The limit itself is already wide: 1080 gives two columns, 1079 gives one.
  const isWide = width >= TWO_COLUMNS;
  const top = usePageTop();
  const items = useDownloads((all) => all);
  const sync = useDownloadSync();
  const { movies, shows } = useDownloadedTitles(items);
  // Read from the items and not from the grouped movies, so the Movies column has its place while
  // the titles are still loading.
  const hasMovies = items.some(({ episodeId }) => !episodeId);
  const { others } = sync;
  const backKey = useRef<TapNode>(null);
  useFocusIfLost(backKey); // Downloads go, and their buttons with them.

  // Built once, placed in one of two spots. Crossing the width limit moves it to another parent,
  // so React mounts it anew and state held inside it starts over.
  const devices = <DevicesPanel sync={sync} />;
  const { refusal: deviceRefusal } = useQuery(storageQuery).data ?? {};
  const mayDownload = useMayDownload();
  // The device's own refusal comes before the account's. Until the storage query answers there is
  // no device refusal, and only the account can refuse.
  const refusal = deviceRefusal ?? (mayDownload ? undefined : "Your account may not download from this server.");
  // Only a refusal by the device hides the storage panel; a refused account still sees it.
  const storage = !deviceRefusal && <StoragePanel items={items} />;
  // The art comes from the first show, else from the first movie, and titleArt gets undefined when
  // there is neither. The empty notice also waits for the other devices to have nothing, and it
  // stays away under a refusal because it tells the user to download something.
  return (
    <Page
      name="Downloads"
      testID="downloads-screen"
      {...titleArt((shows[0] ?? movies[0])?.title)}
      artHeight={phone ? 420 : 640}
    >
      <Box style={{ paddingTop: top, paddingHorizontal: gutter, paddingBottom: 40 }}>
        <Box style={styles.page}>
          <Box style={[styles.columns, isWide && styles.beside]}>
            <Box style={[styles.column, isWide && styles.main]}>
              <Head backKey={backKey} refusal={refusal} />
              {isWide && devices}
            </Box>
            {isWide && <Box style={styles.side}>{storage}</Box>}
          </Box>
          {items.length === 0 && others.items.length === 0 && !refusal && <Empty />}
          {items.length > 0 && (
            <Box style={[styles.columns, isWide && styles.beside]}>
              {hasMovies && (
                <Box style={[styles.column, isWide && styles.side]}>
                  <Heading size={22}>Movies</Heading>
                  <Box style={[styles.movies, !isWide && !phone && styles.inRows]}>
                    {movies.flatMap(({ title, items: copies }) =>
                      copies.map((item) => (
                        <Box key={item.id} style={!isWide && !phone && styles.movie}>
                          <MovieDownload item={item} title={title} others={others} />
                        </Box>
                      )),
                    )}
                  </Box>
                </Box>
              )}
              <Box style={[styles.column, isWide && styles.main]}>
                <ActiveDownloadsPanel items={items} />
                {shows.map(({ title, items: episodes }) => (
                  <ShowDownloads key={title.id} title={title} items={episodes} others={others} />
                ))}
              </Box>
            </Box>
          )}
          <SavedOnDevice />
          <OtherDevices others={others} />
          {!isWide && devices}
          {!isWide && storage}
        </Box>
      </Box>
    </Page>
  );
};

/**
 * In a wide row, side keeps its 420 and main takes what is left. Between phone and wide, movie
 * cards wrap from a basis of 280: a row of 640 fits two with the gap of 20, and each grows to 310.
 */
const styles = StyleSheet.create({
  page: { gap: 30 },
  head: { gap: 10 },
  start: { alignSelf: "flex-start" },
  title: { flexDirection: "row", alignItems: "center", flexWrap: "wrap", gap: 14 },
  columns: { gap: 24 },
  beside: { flexDirection: "row", alignItems: "flex-start" },
  column: { gap: 20 },
  main: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  side: { width: 420 },
  movies: { gap: 20 },
  inRows: { flexDirection: "row", flexWrap: "wrap" },
  movie: { flexGrow: 1, flexShrink: 1, flexBasis: 280, maxWidth: 420 },
  section: { gap: 16 },
  empty: { gap: 8 },
});
