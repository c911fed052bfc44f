/*
 * Checks how a server song becomes a track, and which audio files Android's player takes without
 * conversion.
 */
import { expect, test } from "vitest";
import type { Pictures } from "../../../catalog/mapping/pictures";
import { exoPlayerCanPlayAudio } from "../../../platform/audio/nativeAudioFormats";
import { toTrack } from "./musicRecords";
import { audioContainers } from "./trackStream";

/**
 * Writes the id and tag it was asked with as the cover, so "album/tag" shows that the album was
 * chosen and "song/" a song without any picture tag.
 */
const pictures: Pictures = {
  primary: ({ Id, ImageTags }) => `${Id}/${ImageTags?.Primary ?? ""}`,
  backdrop: () => null,
  thumb: () => null,
  logo: () => null,
};

test.each([
  [{ Artists: ["A", "B"], AlbumArtist: "C" }, { artist: "A, B" }],
  [{ Artists: [], AlbumArtist: "C" }, { artist: "C" }],
  [{}, { artist: "", durationSec: 0, albumId: "", number: 0, cover: "song/" }],
  [{ RunTimeTicks: 125_000_000 }, { durationSec: 13 }],
  [{ AlbumId: "album", AlbumPrimaryImageTag: "tag", ImageTags: { Primary: "own" } }, { cover: "album/tag" }],
  // An album without a cover, whose songs have some.
  [{ AlbumId: "album", ImageTags: { Primary: "own" } }, { cover: "song/own" }],
])("a song of which the server knows %o", (item, expected) => {
  expect(toTrack({ Id: "song", Type: "Audio", ...item }, pictures)).toMatchObject(expected);
});

// The two versions differ only in FLAC, which 27 adds both inside Ogg and by itself. The order
// counts too, as the whole string is compared.
test.each([
  [
    26,
    "mp3|mp3,aac,m4a|aac,m4b|aac,opus,ogg|opus,webm|opus,ogg|vorbis,wav|pcm_u8|pcm_s16le|pcm_s24le|pcm_s32le|pcm_f32le",
  ],
  [
    27,
    "mp3|mp3,aac,m4a|aac,m4b|aac,opus,ogg|opus,webm|opus,ogg|vorbis,ogg|flac,flac,wav|pcm_u8|pcm_s16le|pcm_s24le|pcm_s32le|pcm_f32le",
  ],
])("Android %i takes these files as they are", (version, containers) => {
  expect(audioContainers(exoPlayerCanPlayAudio(version))).toBe(containers);
});
