/*
 * Keeps at most two pictures, the last one and the new one on top. A loaded picture reports
 * through `onShow` and fades in; when the fade time is over, it has everything beneath it removed.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { StyleSheet } from "react-native";
import { Art } from "../../ui/art/Art";
import { FadeView } from "../../ui/motion/FadeView";
import { fill } from "../../ui/theme/fill";

const FADE_MS = 2000;

type SlideProps = { image: string; onLoad: () => void; onCovering: () => void };

const Slide = ({ image, onLoad, onCovering }: SlideProps) => {
  const [loaded, setLoaded] = useState(false);
  // The parent passes a new callback at each render; this lets the timer call the newest without
  // starting over.
  const tellCovering = useEffectEvent(onCovering);
  useEffect(() => {
    if (!loaded) return;
    const timer = setTimeout(() => tellCovering(), FADE_MS);
    return () => clearTimeout(timer);
  }, [loaded]);
  return (
    <FadeView opacity={loaded ? 1 : 0} duration={FADE_MS} style={styles.fill}>
      <Art
        uri={image}
        height="100%"
        placeholder={false}
        testID="idle-art"
        onLoad={() => {
          setLoaded(true);
          onLoad();
        }}
      />
    </FadeView>
  );
};

type SlowCrossfadeProps = {
  image?: string;
  /** A picture begins to show. */
  onShow: (image: string) => void;
};

/** Fades each picture in over the last one, which stays until it is covered. */
export const SlowCrossfade = ({ image, onShow }: SlowCrossfadeProps) => {
  const [images, setImages] = useState<readonly string[]>([]);
  // From [a, b], image c makes [b, c]. The comparison with the last one ends the repeated
  // rendering, and a missing image leaves the stack as it is.
  if (image && image !== images.at(-1)) setImages([...images.slice(-1), image]);
  // The picture is the key, so one that moves down the stack stays mounted and does not load and
  // fade in again.
  return images.map((shown) => (
    <Slide
      key={shown}
      image={shown}
      onLoad={() => onShow(shown)}
      onCovering={() => setImages((now) => now.slice(now.indexOf(shown)))}
    />
  ));
};

const styles = StyleSheet.create({ fill });
