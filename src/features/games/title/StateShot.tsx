/*
 * Reads the picture of a save from the source and shows it in a fixed frame. The label stands in
 * while there is no picture, be it because none was made, it is still loading, the read failed or
 * the bytes gave none.
 */
import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import { bytesPicture } from "../../../platform/userFiles/bytesPicture";
import type { RomSaveTarget } from "../../../source/contract/gameSaves";
import { useSource } from "../../../source/SourceProvider";
import { Art } from "../../../ui/art/Art";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

type StateShotProps = {
  romId: string;
  target: RomSaveTarget;
  label: string;
  hasShot: boolean;
  /** When it was made: a newer one is read anew. */
  stamp: number;
};

const WIDTH = 200;
const HEIGHT = 150;

/** What the screen showed when a snapshot was made. */
export const StateShot = ({ romId, target, label, hasShot, stamp }: StateShotProps) => {
  const source = useSource();
  const [url, setUrl] = useState<string>();
  const { kind } = target;
  // Kind and slot are taken out as plain values so that the effect can compare them; the target
  // object itself differs on each render and would start the read again each time.
  const slot = "slot" in target ? target.slot : undefined;

  // biome-ignore lint/correctness/useExhaustiveDependencies: the target is made anew with each drawing
  useEffect(() => {
    if (!hasShot) return;
    // Turned off by the cleanup, so an answer that comes too late makes no picture that nobody
    // would release.
    let current = true;
    // Does nothing until a picture exists, so the cleanup can call it at any time.
    let release = () => {};
    source.readRomSave(romId, target).then(
      (bytes) => {
        const picture = current ? bytesPicture(bytes) : undefined;
        if (!picture) return;
        release = picture.release;
        setUrl(picture.url);
      },
      () => {},
    );
    // Runs before the next read and on unmount: the old address is dropped from the state and its
    // picture released.
    return () => {
      current = false;
      setUrl(undefined);
      release();
    };
  }, [source, romId, kind, slot, hasShot, stamp]);

  return (
    <Box style={styles.tile}>
      {url ? (
        <Art uri={url} alt={label} width={WIDTH} height={HEIGHT} fit="contain" radius={9} />
      ) : (
        <T mono size={28} weight="700" color={colors.muted}>
          {label}
        </T>
      )}
    </Box>
  );
};

const styles = StyleSheet.create({
  tile: {
    width: WIDTH,
    height: HEIGHT,
    borderRadius: 10,
    borderWidth: 1,
    borderColor: "rgba(255,255,255,0.16)",
    backgroundColor: "rgba(0,0,0,0.5)",
    alignItems: "center",
    justifyContent: "center",
    overflow: "hidden",
  },
});
