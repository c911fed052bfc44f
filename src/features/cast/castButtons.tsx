/*
 * Puts casting within reach in four places: a button, a row, a key on a title's page and an entry
 * in a title's menu. None of them connects a receiver; they call `openPicker` and leave the rest
 * to the picker. The button and the row pass no media, so a choice that is still pending stays.
 * The key and the menu entry pass media built in `castMedia`, which becomes what the next receiver
 * plays.
 */
import { cardIsOut } from "../../cards/cardPlay";
import { playComing } from "../../cards/titleRules";
import type { TitleMenuEntry, TitleMenuTarget } from "../../navigation/parts/TitleMenuEntry";
import { SideBarRow } from "../../navigation/sideBar/SideBarRow";
import type { Title } from "../../source/contract/titles";
import { useFeatures } from "../../source/hooks/useFeatures";
import { Keycap } from "../../ui/kit/Keycap";
import { onTV } from "../../ui/metrics/platform";
import { useLayout } from "../../ui/metrics/useLayout";
import { mediaOfMenu, mediaOfTitle } from "./castMedia";
import { castingTo } from "./castTexts";
import { openPicker, useCast } from "./instances";

/**
 * Selects the device alone, so the frequent changes of position and volume in the cast state don't
 * render these parts again.
 */
const useDevice = () => useCast((state) => state.device);

/** People give their televisions names of any length, and a television's bar has little room beside its tabs. */
const LONGEST = { maxWidth: 168 };

/** In the top bar. Televisions have it only while they cast. */
export const CastStatusButton = () => {
  const device = useDevice();
  if (onTV() && !device) return null;
  // On a television a device is certain by now, so its name can be the label.
  return (
    <Keycap
      icon="cast"
      label={onTV() ? device?.name : undefined}
      accessibilityLabel={castingTo(device)}
      selected={device !== null}
      onPress={() => openPicker()}
      style={LONGEST}
    />
  );
};

/**
 * Without a device there is no row at all, on any platform.
 */
export const CastStatusRow = ({ open }: { open: boolean }) => {
  const device = useDevice();
  if (!device) return null;
  return (
    <SideBarRow
      label={device.name}
      accessibilityLabel={castingTo(device)}
      icon="cast"
      lit={false}
      open={open}
      onPress={() => openPicker()}
    />
  );
};

/**
 * On phones the key loses its label, so it is a plain square.
 */
const PHONE_KEY = { width: 42, height: 42 };

/** On a title's page. */
export const CastKey = ({ title, size }: { title: Title; size?: "sm" | "md" | "lg" }) => {
  const { phone } = useLayout();
  const device = useDevice();
  // Comes after the hooks, because React needs them in the same order on every render.
  if (playComing(title)) return null;
  return (
    <Keycap
      icon="cast"
      size={size ?? (phone ? "sm" : "md")}
      label={phone ? undefined : `Cast ${title.kind === "movie" ? "movie" : "show"}`}
      accessibilityLabel={`Cast ${title.name}`}
      selected={device !== null}
      onPress={() => openPicker(mediaOfTitle(title))}
      style={phone && PHONE_KEY}
    />
  );
};

/**
 * A hook itself, so it has to be called on every render; undefined means that the menu has no such
 * entry.
 */
export const useCastMenuEntry = (target: TitleMenuTarget): TitleMenuEntry | undefined => {
  const { castDevices } = useFeatures();
  if (!castDevices || !cardIsOut(target)) return undefined;
  return {
    key: "cast",
    label: "Cast to a device…",
    icon: "cast",
    // The media is worked out when the entry is chosen: the episode if the target has one,
    // otherwise the title from where it was left.
    run: () => {
      openPicker(mediaOfMenu(target));
      return undefined;
    },
  };
};
