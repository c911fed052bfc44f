/*
 * Lists the copies given to it with their status and offers to play, retry or delete them.
 * Deleting takes two presses, and a single armed state is shared by the rows and the button for
 * the whole show, so arming one disarms another. Retrying and deleting go to the source by id,
 * while playing closes the picker first. The rows come from the parent, but the show's downloaded
 * episodes are read here from the downloads, since the parent passes the copies of one target
 * only.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import type { DownloadItem } from "../../../source/contract/downloads";
import type { Version } from "../../../source/contract/titles";
import { useDownloads } from "../../../source/deviceDownloads/DownloadsProvider";
import { useVersions } from "../../../source/hooks/useVersions";
import { useSource } from "../../../source/SourceProvider";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { downloadStatus } from "../progress/downloadStatus";
import { percentOf } from "../progress/overallProgress";
import { usePlayDownload } from "../usePlayDownload";
import type { DownloadPickerProps } from "./DownloadPickerProvider";
import { Note } from "./Note";

type HeldCopiesProps = DownloadPickerProps & { copies: readonly DownloadItem[] };

/**
 * Words a copy's state for its row. All texts are built and one is looked up by state, so a new
 * state needs an entry here. A failed copy adds its error when it has one, as in "FAILED · " and
 * then the message.
 */
const statusOf = ({ state, progress, error }: DownloadItem) => {
  const percent = percentOf(progress);
  const texts = {
    done: "READY",
    failed: "FAILED",
    paused: `PAUSED · ${percent}`,
    queued: "QUEUED",
    downloading: percent,
  };
  return state === "failed" && error ? `${texts[state]} · ${error}` : texts[state];
};

/**
 * The version can be missing from the list, for example while the versions still load. The line
 * then falls back to quality and size: an Original copy of 20 GB reads "ORIGINAL · 20 GB". A size
 * of 0 is left out.
 */
const lineOf = ({ quality, versionId, sizeGb }: DownloadItem, versions: readonly Version[]) => {
  const version = versions.find(({ id }) => id === versionId);
  return [quality.toUpperCase(), version && `${version.resolution} ${version.release}`, sizeGb > 0 && `${sizeGb} GB`]
    .filter(Boolean)
    .join(" · ");
};

type DeleteButtonProps = {
  /** What it deletes, where nothing but an icon shows it. */
  spoken?: string;
  /**
   * Without a label the button is a bare icon until it is armed, and spoken has to say what it
   * deletes.
   */
  label?: string;
  /**
   * Takes the label's place while the button is armed, so an icon button gains a text then.
   */
  question: string;
  /**
   * Decided by the parent. The button keeps no state of its own, which is what lets the parent
   * keep a single one armed.
   */
  armed: boolean;
  onArm: () => void;
  onDelete: () => void;
};

/** Deletes at the second press. Only one of the picker's buttons waits for it. */
const DeleteButton = ({ spoken, label, question, armed, onArm, onDelete }: DeleteButtonProps) => (
  <Keycap
    size="sm"
    icon="trash"
    name={spoken ?? label}
    label={armed ? question : label}
    lines={2}
    style={label !== undefined && styles.long}
    accessibilityLabel={spoken && armed ? "Confirm delete" : spoken}
    variant={armed ? "danger" : "default"}
    onPress={armed ? onDelete : onArm}
  />
);

/** The copies that are on this device already, and what can be done with them. */
export const HeldCopies = ({ copies, target, onClose }: HeldCopiesProps) => {
  const source = useSource();
  const playDownload = usePlayDownload();
  const { titleId, episodeId } = target;
  // Needed for the wording of the lines alone; the rows are drawn without waiting for it.
  const { versions } = useVersions({ id: titleId }, episodeId);
  // Takes in any state, so queued and failed episodes count too. Items without an episodeId drop
  // out, which leaves nothing for a film.
  const showItems = useDownloads((items) => items.filter((item) => item.titleId === titleId && item.episodeId));
  // Holds the id of the copy whose button is armed, or "all" for the button that clears the show.
  const [armed, setArmed] = useState<string>();

  // The picker is closed before playback is asked for, so it doesn't stay open over the player.
  const play = (item: DownloadItem) => {
    onClose();
    playDownload(item);
  };
  // Returns the press handler for a fixed list of ids. It disarms at once, then deletes one after
  // another, and a failure is swallowed so that the rest still get their turn: if the second of
  // three fails, the third is tried all the same.
  const remove = (ids: readonly string[]) => async () => {
    setArmed(undefined);
    for (const id of ids) await source.deleteDownload(id).catch(() => {});
  };

  return (
    <>
      {copies.length > 0 && <Note>ON THIS DEVICE</Note>}
      {copies.map((item, place) => {
        // Also names the row's group and its delete button for screen readers, which tells two
        // copies of the same title apart.
        const line = lineOf(item, versions);
        return (
          <Box key={item.id} role="group" aria-label={line} style={styles.copy}>
            <Box style={styles.texts}>
              <T mono size={12} weight="700" lines={2}>
                {line}
              </T>
              <T mono size={11} lines={2} color={downloadStatus(item).color}>
                {statusOf(item)}
              </T>
            </Box>
            {item.state === "done" && (
              <Keycap
                size="sm"
                icon="play"
                variant="primary"
                accessibilityLabel="Play this download"
                preferFocus={place === 0}
                onPress={() => play(item)}
              />
            )}
            {item.state === "failed" && (
              <Keycap
                size="sm"
                icon="refresh"
                accessibilityLabel="Retry this download"
                onPress={() => void source.resumeDownload(item.id)}
              />
            )}
            <DeleteButton
              spoken={`Delete ${line}`}
              question="Delete?"
              armed={armed === item.id}
              onArm={() => setArmed(item.id)}
              onDelete={remove([item.id])}
            />
          </Box>
        );
      })}
      {showItems.length > 1 && (
        <Box style={styles.all}>
          <DeleteButton
            label={`Delete all ${showItems.length} downloaded episodes of this show`}
            question={`Delete all ${showItems.length} episodes?`}
            armed={armed === "all"}
            onArm={() => setArmed("all")}
            onDelete={remove(showItems.map(({ id }) => id))}
          />
        </Box>
      )}
    </>
  );
};

/**
 * The long style lets a two-line label make the button taller, with 36 as its least height.
 */
const styles = StyleSheet.create({
  long: { height: "auto", minHeight: 36, paddingVertical: 8 },
  copy: {
    flexDirection: "row",
    alignItems: "center",
    gap: 8,
    padding: 12,
    borderWidth: 1,
    borderRadius: 14,
    borderColor: colors.line,
  },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 4 },
  all: { alignItems: "flex-start" },
});
