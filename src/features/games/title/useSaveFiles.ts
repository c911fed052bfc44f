import { fileSaver } from "../../../platform/userFiles/fileSaver";
import { pickFile } from "../../../platform/userFiles/pickFile";
import type { RomSaveTarget } from "../../../source/contract/gameSaves";
import { useSource } from "../../../source/SourceProvider";
import type { SaveActions } from "./useSaveActions";

export type SaveFiles = {
  download: (target: RomSaveTarget, name: string) => void;
  /** Asks for a file, and puts it in the place of a save. */
  upload: (target: RomSaveTarget, accept: string) => void;
};

/** Saves as files of the user's own. Only pages can hand files over and take them. */
export const useSaveFiles = (romId: string, { run }: SaveActions): SaveFiles | undefined => {
  const source = useSource();
  const saver = fileSaver();
  const pick = pickFile;
  if (!saver || !pick) return undefined;
  return {
    download: (target, name) => run(async () => saver.saveBytes(await source.readRomSave(romId, target), name)),
    upload: (target, accept) =>
      pick(accept, (picked) =>
        run(async () => {
          const { name, bytes } = await picked;
          await source.writeRomSave(romId, target, bytes, target.kind === "save" ? name : undefined);
        }),
      ),
  };
};
