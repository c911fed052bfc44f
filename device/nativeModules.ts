import { localFilesModule } from "./storage/localFilesModule";
import { sharesModule } from "./storage/sharesModule";

/** The app's own native modules, as far as the preview can stand in for them; the rest are missing, as on older installs. */
export const NativeModules: Record<string, Record<string, (...args: never[]) => unknown> | undefined> = {
  VelmoriaTimeFormat: {
    is24Hour: async () => !new Intl.DateTimeFormat(undefined, { hour: "numeric" }).resolvedOptions().hour12,
  },
  VelmoriaKeepScreenOn: { setKeepScreenOn: () => {} },
  VelmoriaStartup: { reportHomeShown: () => {} },
  VelmoriaLocalFiles: localFilesModule,
  VelmoriaSmb: sharesModule,
};

/** The libraries' native parts are there: the libraries themselves have stand-ins. */
export const TurboModuleRegistry = { get: (_name: string) => ({}) };
