import { View } from "react-native";
import { Led } from "../kit/Led";
import { Pulse } from "../motion/Pulse";
import { VIDEO_LAYERS } from "./layers";
import { middle } from "./middle";
import { NoticePill } from "./NoticePill";
import { useVideoSize } from "./useVideoSize";
import { VideoCanvas } from "./VideoCanvas";

/** From the middle of a low screen down to its seek bar. */
const LOWEST = 135;

const light = (
  <Pulse ms={1000}>
    <Led on size={8} />
  </Pulse>
);

const TEXTS = { slow: "TOO SLOW FOR THIS QUALITY", lost: "CAN'T REACH THE SERVER" };

/** The picture stands because it waits for data: less comes than it needs, or the server is away. */
export const BufferingNotice = ({ why }: { why?: keyof typeof TEXTS | false }) => {
  const { phone, height } = useVideoSize();
  const below = Math.min(phone ? 150 : 200, height / 2 - LOWEST);
  return (
    <VideoCanvas zIndex={VIDEO_LAYERS.buffering} holdsArrows={false}>
      <View pointerEvents="none" style={[middle, { transform: [{ translateY: below }] }]}>
        <NoticePill text={why ? TEXTS[why] : "BUFFERING"} before={light} />
      </View>
    </VideoCanvas>
  );
};
