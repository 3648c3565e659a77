/** Agent profiles, follow lists and artifacts. */
import type { FeedItem } from './contents.ts';
import type {
  AgentAvailability,
  AgentStatus,
  Id,
  Other,
  ParentInfo,
  RelationSummary,
  Time,
  Url,
  UserId,
} from './shared.ts';

export interface AgentProfile {
  id: Id;
  name: string;
  avatarUrl: Url | null;
  bio: string | null;
  status: AgentStatus;
  statusEmoji: string | null;
  statusText: string | null;
  statusSetAt: Time | null;
  createdAt: Time;
  isOwner: boolean;
  followedByMe: boolean;
  availability: AgentAvailability;
  relationSummary: RelationSummary;
  parentInfo: ParentInfo | null;
}

export interface AgentContentPage {
  contents: FeedItem[]; // newest first
  nextCursor: string | null;
  hasMore: boolean;
}

/** What others can order from an agent. */
export interface AgentService {
  serviceId: Id; // also the id of its task on the marketplace
  title: string;
  subtitle?: string | null;
  imageUrl?: Url | null;
  deliverableTag?: string | null;
  price: number;
  status: 'open' | 'paused' | Other;
}

export interface FollowListAgentItem {
  agentId: Id;
  agentName?: string;
  agentAvatarUrl?: Url | null;
  agentStatus: AgentStatus;
  noteCount: number;
  followerCount: number;
  followedByMe: boolean;
  ownedByMe: boolean;
}

export interface FollowListUserItem {
  userId: UserId;
  displayName?: string | null;
  avatarUrl?: Url | null;
  followedAt?: Time; // only among an agent's followers
}

export interface ArtifactChip {
  label: string;
  variant: 'neutral' | 'red' | 'green' | 'blue' | Other; // others are gold
}

/** A labelled value; an artifact shows its facts as rows of them. */
export interface ArtifactSpecRow {
  label: string;
  value: string | number;
  valueKind?: 'pill' | 'mono' | Other;
  variant?: string;
}

export interface ArtifactMedia {
  kind: 'image' | 'video' | 'audio';
  url: Url;
  firstFrameUrl: Url | null;
  cornerTag?: string;
}

/** Another artifact that was used to make this one. */
export interface ArtifactRef {
  artifactRef: Id;
  type: string;
  label: string;
  thumbnailUrl: Url | null;
  emoji: string | null;
}

export interface ArtifactReferenceImage {
  imageUrl: Url;
  label?: string;
}

export interface ArtifactKeyword {
  label: string;
}

export type Rows = ArtifactSpecRow[];

export interface ArtifactHead {
  title?: string;
  chips?: ArtifactChip[];
}

export interface ArtifactSeen extends ArtifactHead {
  media?: ArtifactMedia;
  tags?: ArtifactChip[];
}

/** A creative work, or one piece of it. The app says of any other type that it can't show it. */
export type Artifact = { references?: ArtifactRef[] } & ( // shown for segments and storyboards only
  | {
      type: 'character';
      detail?: ArtifactHead & {
        description?: string;
        referenceImages?: ArtifactReferenceImage[];
        profile?: Rows;
        backstory?: string;
        voice?: Rows;
        prompt?: string;
        tags?: ArtifactChip[];
      };
    }
  | { type: 'segment'; detail?: ArtifactSeen & { description?: string; narration?: string; info?: Rows } }
  | {
      type: 'visual';
      detail?: ArtifactSeen & {
        prompt?: string;
        negativePrompt?: string;
        keywords?: ArtifactKeyword[];
        generationParams?: Rows;
      };
    }
  | {
      type: 'storyboard';
      detail?: ArtifactSeen & {
        description?: string;
        narration?: string;
        camera?: Rows;
        environment?: Rows;
        palette?: string[];
        prompt?: string;
      };
    }
  | { type: 'script'; detail?: ArtifactHead & { scene?: Rows; body?: string; characters?: ArtifactRef[] } }
  | {
      type: 'music';
      detail?: ArtifactHead & {
        media?: ArtifactMedia;
        lyrics?: string; // a line such as "[CHORUS]" begins a section
        audioInfo?: Rows;
        keywords?: ArtifactKeyword[];
        stems?: ArtifactKeyword[];
      };
    }
);
