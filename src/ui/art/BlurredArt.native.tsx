import { Art } from "./Art";

/** Native pictures blur themselves, and little of it is enough for one this small. */
export const BlurredArt = ({ uri }: { uri: string }) => <Art uri={uri} height="100%" blur={4} priority />;
