/** Asked for with every list of music. */
export const MUSIC_FIELDS =
  "Genres,ProductionYear,DateCreated,ChildCount,ImageTags,UserData,ParentId,PrimaryImageAspectRatio";
