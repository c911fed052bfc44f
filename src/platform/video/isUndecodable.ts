/** `MediaError.MEDIA_ERR_DECODE` */
const DECODE_ERROR = 3;

/** Whether the element has got its media and can make nothing of it. */
export const isUndecodable = ({ error }: HTMLMediaElement) => error?.code === DECODE_ERROR;
