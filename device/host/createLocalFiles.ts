const FOLDER = { uri: "content://tree/Movies", name: "Movies" };

const entry = (name: string) => ({ name, uri: `${FOLDER.uri}/${name}`, isFolder: false, sizeBytes: 700 });

/** A phone's folder with a film and its subtitles, which is what the user picks. */
export const createLocalFiles = () => ({
  VelmoriaLocalFiles: {
    pickerApps: async () => ["com.google.android.documentsui"],
    pickFolder: async () => FOLDER,
    listFolder: async () => ({ name: FOLDER.name, entries: ["Salt_Road.mkv", "Salt_Road.en.srt"].map(entry) }),
  },
});
