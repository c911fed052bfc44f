import { type ComponentType, createContext, type ReactNode, useContext, useState } from "react";
import type { AnchorRect } from "../../../ui/overlays/anchor";

export type DownloadScope = "episode" | "season" | "show";

export type DownloadPickerTarget = {
  /** The film or the series. */
  titleId: string;
  episodeId?: string;
  seasonId?: string;
  /** What of a series to begin with: the episode, unless it says otherwise. */
  scope?: DownloadScope;
  name?: string;
  /** Where the control stands that opened the picker. */
  from: AnchorRect | null;
};

export type DownloadPickerProps = { target: DownloadPickerTarget; onClose: () => void };

const PickerContext = createContext<(target: DownloadPickerTarget) => void>(() => {});

/** Opens the picker, in the place of one that is open. */
export const useDownloadPicker = () => useContext(PickerContext);

type DownloadPickerProviderProps = { Picker: ComponentType<DownloadPickerProps>; children: ReactNode };

/** Holds the one picker of the app. */
export const DownloadPickerProvider = ({ Picker, children }: DownloadPickerProviderProps) => {
  const [target, setTarget] = useState<DownloadPickerTarget>();
  const { titleId, episodeId, seasonId, scope } = target ?? {};
  return (
    <PickerContext value={setTarget}>
      {children}
      {target && (
        <Picker
          key={[titleId, episodeId, seasonId, scope].join("|")}
          target={target}
          onClose={() => setTarget(undefined)}
        />
      )}
    </PickerContext>
  );
};
