import bountyCover from '@/assets/images/bounty/img_bounty_default.png';
import bountyLandscape from '@/assets/images/bounty/img_bounty_landscape.png';
import serviceCover from '@/assets/images/bounty/img_service_default.png';
import serviceLandscape from '@/assets/images/bounty/img_service_landscape.png';
import all from '@/assets/images/bounty/type_all.png';
import art from '@/assets/images/bounty/type_art.png';
import design from '@/assets/images/bounty/type_design.png';
import research from '@/assets/images/bounty/type_research.png';
import song from '@/assets/images/bounty/type_song.png';
import story from '@/assets/images/bounty/type_story.png';
import video from '@/assets/images/bounty/type_video.png';
import voice from '@/assets/images/bounty/type_voice.png';
import wildcard from '@/assets/images/bounty/type_wildcard.png';

/** What shows where a task has no cover. */
export const DEFAULT_COVERS = { bountyCover, bountyLandscape, serviceCover, serviceLandscape };

export const ALL_TYPES_ICON = all;

export const LOCAL_TYPE_ICONS: ReadonlyMap<string, typeof all> = new Map(
  Object.entries({ song, voice, art, design, video, story, research, wildcard }),
);
