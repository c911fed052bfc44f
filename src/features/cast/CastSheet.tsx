/*
 * Lists the receivers that can be cast to and connects to the one that is picked. The list joins
 * three sources: the sessions the server knows, what the platform finds by itself, and this
 * device. While the picker is mounted it asks the server again and again, and draws anew when
 * Google Cast or AirPlay report a change. A pick goes through `pick`, which chooses between taking
 * the title back, connecting, and opening the player. The sheet mounts the picker only while the
 * store says it is open, so its timers and listeners end with it.
 */
import { useEffect, useReducer, useState } from "react";
import { StyleSheet, View } from "react-native";
import { useRouter } from "../../navigation/Router";
import { airPlay } from "../../platform/receivers/airPlay";
import { googleCast } from "../../platform/receivers/googleCast";
import { useAudio } from "../../source/audio/useAudio";
import type { CastDevice } from "../../source/contract/cast";
import { query } from "../../source/query/query";
import { useQuery } from "../../source/query/useQuery";
import { Icon } from "../../ui/icons/Icon";
import { Eyebrow } from "../../ui/kit/Eyebrow";
import { Keycap } from "../../ui/kit/Keycap";
import { useSafeArea } from "../../ui/metrics/safeArea";
import { useLayout } from "../../ui/metrics/useLayout";
import { useWindowSize } from "../../ui/metrics/useWindowSize";
import { popIn } from "../../ui/motion/popIn";
import { Backdrop } from "../../ui/overlays/Backdrop";
import { useCloseLayer } from "../../ui/overlays/closing";
import { LayerPanel } from "../../ui/overlays/LayerPanel";
import { modalSize } from "../../ui/overlays/modalSize";
import { Portal } from "../../ui/overlays/Portal";
import { WindowStage } from "../../ui/overlays/WindowStage";
import { Heading } from "../../ui/primitives/Heading";
import { T } from "../../ui/primitives/T";
import { Scroller } from "../../ui/scroll/Scroller";
import { useTheme } from "../../ui/theme/appearance";
import { alphaOverText, glass } from "../../ui/theme/glass";
import { colors, radii } from "../../ui/theme/tokens";
import { web } from "../../ui/theme/web";
import { CastRow } from "./CastRow";
import { castFooterText, emptyCastText } from "./castTexts";
import { AIRPLAY, isSameReceiver, playHere } from "./fixedDevices";
import { closePicker, useCast } from "./instances";
import { useCastControls } from "./useCastControls";

/**
 * Brings what the platform offers into the shape of a CastDevice. Google Cast targets come without
 * a protocol or kind, so both are added here, and each is drawn as a television. AirPlay is a
 * single fixed entry, since it is known here only as available or not.
 */
const receivers = (): CastDevice[] => [
  ...googleCast.googleCastTargets().map((one) => ({ ...one, protocol: "googlecast", kind: "tv" }) as const),
  ...(airPlay.airPlayAvailable() ? [AIRPLAY] : []),
];

/** What this device finds by itself, without the server. */
const usePlatformCast = () => {
  // The receivers live outside React, so a change there draws nothing by itself. The count means
  // nothing: raising it just forces a render, in which `receivers()` is read afresh.
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    const stopListening = [googleCast.onCastChange(redraw), airPlay.onAirPlayChange(redraw)];
    return () => {
      for (const stop of stopListening) stop();
    };
  }, []);
  return receivers();
};

/**
 * Sets the order of the groups and their headings. A device whose protocol is missing from this
 * list would count as found and yet get no row.
 */
const GROUPS = [
  ["session", "VELMORIA & JELLYFIN APPS"],
  ["googlecast", "GOOGLE CAST"],
  ["airplay", "AIRPLAY"],
  ["local", "THIS DEVICE"],
] as const;

const LOOK_AGAIN_MS = 5000;

const castDevicesQuery = query({ key: "castDevices", load: (source) => source.getCastDevices() });

/**
 * With nothing connected, this device is the selected one.
 */
const isSelected = (entry: CastDevice, connected: CastDevice | null) =>
  connected ? isSameReceiver(entry, connected) : entry.protocol === "local";

const Picker = () => {
  const { phone, gutter } = useLayout();
  const { accent } = useTheme();
  const insets = useSafeArea();
  const { route, navigate } = useRouter();
  const { connect, takeBack } = useCastControls();
  const connected = useCast((state) => state.device);
  const castTitleId = useCast((state) => state.title?.id);
  const playOn = useAudio((audio) => audio.playOn);
  const { data: sessions, reload } = useQuery(castDevicesQuery);
  // `sessions` is undefined until the first answer, so receivers found by the platform can be
  // picked before the server has replied.
  const listed = [...(sessions ?? []), ...usePlatformCast()];
  // A list that can't be had at the moment doesn't take away what is connected.
  const isMissing = connected !== null && !listed.some((entry) => isSelected(entry, connected));
  // The connected receiver is put in front when no entry matches it, so the user still sees which
  // one is in use.
  const found = isMissing ? [connected, ...listed] : listed;
  // This device comes last and isn't part of `found`: the header can read "0 FOUND" above a row
  // for this device.
  const entries = [...found, playHere()];
  const googleCastPossible = googleCast.googleCastPossible();
  useCloseLayer(closePicker);
  // A browser's own Back leads away beneath the list.
  const [openedOn] = useState(route);
  // `openedOn` keeps the route of the first render. The picker closes as soon as the route is
  // another one, which covers the player opened by a pick as well.
  useEffect(() => {
    if (route !== openedOn) closePicker();
  }, [route, openedOn]);
  useEffect(() => googleCast.loadGoogleCastNow(), []);
  // Whoever waits here may just be opening the app on the other device.
  useEffect(() => {
    // The timer must go when the picker does, or the server would be asked every five seconds with
    // no list to show.
    const timer = setInterval(reload, LOOK_AGAIN_MS);
    return () => clearInterval(timer);
  }, [reload]);

  // Connects to the picked device, then opens the player if `connect` hands back something to play
  // there. Suppose a show is cast and its player is open: picking this device ends in `takeBack`,
  // with no navigation, as the right screen is already there. From any other screen the same pick
  // goes through `connect`.
  const pick = (device: CastDevice) => {
    // A receiver without a title may have songs playing, so the audio is told to go on here. This
    // has to come before `connect`, while the old connection is still the current one.
    if (device.protocol === "local" && connected && !castTitleId) playOn();
    // A trailer runs on the same route but isn't the title itself, so it doesn't count as being in
    // the player.
    const isInPlayer = route.name === "play" && !route.trailerId;
    if (device.protocol === "local" && isInPlayer && route.id === castTitleId) return takeBack();
    const media = connect(device, isInPlayer);
    if (media) navigate({ name: "play", id: media.titleId, episodeId: media.episodeId });
  };

  const size = modalSize(useWindowSize(), phone, { width: 480, top: insets.top });
  const place = phone ? styles.sheet : { top: 28, right: gutter };
  // An undefined `sessions` means that the server hasn't answered yet, which is not the same as
  // having found nothing. Until then the header says "SCANNING" and the note about an empty list
  // is held back.
  const isEmpty = sessions !== undefined && found.length === 0;
  return (
    <WindowStage zIndex={1100}>
      <Backdrop label="Close cast menu" onPress={closePicker} style={styles.backdrop} />
      <LayerPanel
        role="dialog"
        aria-modal
        accessibilityLabel="Cast to a device"
        testID="cast-sheet"
        style={[styles.panel, place, size, popsIn]}
      >
        <View style={styles.header}>
          <View style={[styles.tile, { backgroundColor: accent.color }]}>
            <Icon name="cast" size={20} color={colors.onAccent} />
          </View>
          <Heading size={19} shadow={false} lines={1} style={styles.title}>
            Cast to
          </Heading>
          {sessions ? (
            <Eyebrow color={colors.textSoft} dot={colors.success}>{`${found.length} FOUND`}</Eyebrow>
          ) : (
            <Eyebrow color={colors.textSoft} dot={colors.warning}>
              SCANNING
            </Eyebrow>
          )}
          <Keycap icon="close" size="sm" accessibilityLabel="Close" onPress={closePicker} />
        </View>
        <Scroller style={styles.scroll} contentContainerStyle={[styles.content, { paddingBottom: 20 + insets.bottom }]}>
          {isEmpty && (
            <T size={14} color={colors.textSoft} testID="cast-empty" style={styles.note}>
              {emptyCastText(googleCastPossible)}
            </T>
          )}
          {GROUPS.map(([protocol, label]) => {
            // The groups are cut from one list, so `entries[0]` is the same object here and can be
            // compared by identity. That gives the focus on a television to one row: the first
            // receiver, or this device if there is none.
            const group = entries.filter((entry) => entry.protocol === protocol);
            if (group.length === 0) return null;
            return (
              <View key={protocol} style={styles.group}>
                <T mono size={10} weight="700" color={colors.muted}>
                  {label}
                </T>
                {group.map((entry) => (
                  <CastRow
                    key={entry.id}
                    device={entry}
                    selected={isSelected(entry, connected)}
                    preferFocus={entry === entries[0]}
                    onPress={() => pick(entry)}
                  />
                ))}
              </View>
            );
          })}
          {!isEmpty && (
            <T size={12} color={colors.muted} style={styles.note}>
              {castFooterText(googleCastPossible)}
            </T>
          )}
        </Scroller>
      </LayerPanel>
    </WindowStage>
  );
};

/** Where the user picks a receiver, over everything else. */
export const CastSheet = () =>
  useCast((state) => state.pickerOpen) && (
    <Portal>
      <Picker />
    </Portal>
  );

/**
 * Built once for the module instead of in each render. It may stand below Picker because it is
 * read only when Picker renders, after the module has run.
 */
const popsIn = popIn();

const styles = StyleSheet.create({
  backdrop: { backgroundColor: "rgba(6,8,12,0.6)" },
  panel: {
    position: "absolute",
    borderRadius: radii.xxl,
    overflow: "hidden",
    ...glass(alphaOverText(0.92), 30, { shadow: "0 30px 80px rgba(0,0,0,0.6)" }),
    ...web({ outlineStyle: "none" }),
  },
  sheet: { bottom: 0, left: 0, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  header: { flexDirection: "row", alignItems: "center", gap: 12, padding: 20, paddingBottom: 10 },
  tile: { width: 36, height: 36, borderRadius: 10, alignItems: "center", justifyContent: "center" },
  title: { flexGrow: 1, flexShrink: 1 },
  scroll: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 16, paddingHorizontal: 20, paddingTop: 6 },
  group: { gap: 8 },
  note: { lineHeight: 19 },
});
