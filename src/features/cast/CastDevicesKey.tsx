import { useFeatures } from "../../source/hooks/useFeatures";
import { Keycap } from "../../ui/kit/Keycap";
import { openPicker, useCast } from "./instances";

const LONGEST = { maxWidth: 220 };

/** Beside a song: where it is heard, and the choice of another device. */
export const CastDevicesKey = () => {
  const { castDevices } = useFeatures();
  const device = useCast((state) => state.device);
  if (!castDevices) return null;
  const open = () => {
    // A film that was lost on its way isn't what is meant here.
    if (!device) useCast.setState({ title: null });
    openPicker(null);
  };
  return (
    <Keycap
      icon="cast"
      label={device?.name ?? "Devices"}
      name="devices"
      size="sm"
      selected={device !== null}
      onPress={open}
      style={LONGEST}
    />
  );
};
