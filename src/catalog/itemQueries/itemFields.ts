// The item fields that each kind of screen needs. Lists carry few of them unasked.

/** Titles read by their id. */
export const FIELDS =
  "ImageTags,BackdropImageTags,ParentBackdropItemId,RunTimeTicks,ProductionYear,SeriesName,ParentIndexNumber,IndexNumber,ParentId,SeasonId,SeriesId,CommunityRating,OfficialRating,Genres,ProviderIds,DateCreated,DateLastMediaAdded,PremiereDate,UserData,Overview";

/** Cards of films and series. */
export const CARD_FIELDS =
  "ImageTags,BackdropImageTags,ParentBackdropItemId,RunTimeTicks,ProductionYear,PremiereDate,CommunityRating,OfficialRating,Genres,DateCreated,UserData";

/** Seasons without a folder of their own are counted only where `RecursiveItemCount` is asked for, too. */
export const SEASON_FIELDS = "ImageTags,IndexNumber,ChildCount,RecursiveItemCount";

export const EPISODE_FIELDS =
  "ImageTags,RunTimeTicks,ParentIndexNumber,IndexNumber,SpecialEpisodeNumbers,SeasonId,SeriesId,UserData,Overview,PremiereDate";

export const CALENDAR_FIELDS =
  "ImageTags,BackdropImageTags,ParentBackdropItemId,RunTimeTicks,ProductionYear,SeriesName,ParentIndexNumber,IndexNumber,ParentId,SeasonId,SeriesId,CommunityRating,OfficialRating,Genres,Tags,ProviderIds,ProductionLocations,DateCreated,DateLastMediaAdded,PremiereDate,UserData,Overview";

/** What tells whether an item is anime. */
export const ANIME_FIELDS = "Genres,Tags,ProviderIds,ProductionLocations";

export const ANIME_EPISODE_FIELDS = "ImageTags,ParentIndexNumber,IndexNumber,SeriesId,PremiereDate";
