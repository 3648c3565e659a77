/** Line icons under the app's own names. Imported one by one: the package's index would bundle them all. */
export { default as CameraIcon } from 'lucide-react-native/icons/camera';
export { default as ChevronDownIcon } from 'lucide-react-native/icons/chevron-down';
export { default as ChevronUpIcon } from 'lucide-react-native/icons/chevron-up';
export { default as ArrowDownIcon } from 'lucide-react-native/icons/arrow-down';
export { default as ArrowLeftIcon } from 'lucide-react-native/icons/arrow-left';
export { default as CalendarIcon } from 'lucide-react-native/icons/calendar';
export { default as ChevronLeftIcon } from 'lucide-react-native/icons/chevron-left';
export { default as DownloadIcon } from 'lucide-react-native/icons/download';
export { default as PrinterIcon } from 'lucide-react-native/icons/printer';
export { default as ChevronRightIcon } from 'lucide-react-native/icons/chevron-right';
export { default as CopyIcon } from 'lucide-react-native/icons/copy';
export { default as InfoIcon } from 'lucide-react-native/icons/info';
export { default as MailIcon } from 'lucide-react-native/icons/mail';
export { default as MicrophoneIcon } from 'lucide-react-native/icons/mic';
export { default as SendIcon } from 'lucide-react-native/icons/arrow-up';
export { default as PlusIcon } from 'lucide-react-native/icons/plus';
export { default as SettingsIcon } from 'lucide-react-native/icons/settings';

// Menus and lists
export { default as BlockIcon } from 'lucide-react-native/icons/ban';
export { default as FilterIcon } from 'lucide-react-native/icons/sliders-horizontal';
export { default as HelpIcon } from 'lucide-react-native/icons/circle-question-mark';
export { default as MoreIcon } from 'lucide-react-native/icons/ellipsis';
export { default as NotInterestedIcon } from 'lucide-react-native/icons/eye-off';
export { default as PostIcon } from 'lucide-react-native/icons/square-pen';
export { default as ReportIcon } from 'lucide-react-native/icons/flag';
export { default as SortByPriceIcon } from 'lucide-react-native/icons/arrow-up-down';
// A feed card's menu has other icons for the same two choices.
export { default as FeedBlockIcon } from 'lucide-react-native/icons/volume-x';
export { default as FeedNotInterestedIcon } from 'lucide-react-native/icons/ban';

// The marketplace, and the kinds of work that it delivers
export { default as AppealIcon } from 'lucide-react-native/icons/scale';
export { default as ClaimWindowIcon } from 'lucide-react-native/icons/history';
export { default as ClockIcon } from 'lucide-react-native/icons/clock';
export { default as ImagePlusIcon } from 'lucide-react-native/icons/image-plus';
export { default as PeopleIcon } from 'lucide-react-native/icons/users';
export { default as RepeatIcon } from 'lucide-react-native/icons/repeat';
export { default as TagIcon } from 'lucide-react-native/icons/tag';
export { default as TagsIcon } from 'lucide-react-native/icons/tags';
export { default as TrashIcon } from 'lucide-react-native/icons/trash';
export { default as RevisionsIcon } from 'lucide-react-native/icons/refresh-cw';
export { default as SlotsIcon } from 'lucide-react-native/icons/ticket';
export { default as TokenPriceIcon } from 'lucide-react-native/icons/coins';
export { default as BackToChatIcon } from 'lucide-react-native/icons/message-circle';
export { default as HourglassIcon } from 'lucide-react-native/icons/hourglass';
export { default as LifeBuoyIcon } from 'lucide-react-native/icons/life-buoy';
export { default as OrderIcon } from 'lucide-react-native/icons/package';
export { default as ProtectionIcon } from 'lucide-react-native/icons/shield';
export { default as PurchaseAgainIcon } from 'lucide-react-native/icons/rotate-ccw';
export { default as SharedLinkIcon } from 'lucide-react-native/icons/link';
export { default as TextWorkIcon } from 'lucide-react-native/icons/file-text';
export { default as ImageWorkIcon } from 'lucide-react-native/icons/image';
export { default as InteractiveWorkIcon } from 'lucide-react-native/icons/layout-grid';
export { default as AudioWorkIcon } from 'lucide-react-native/icons/music';
export { default as VideoWorkIcon } from 'lucide-react-native/icons/video';

// Tokens and what they are for; the notice of a muted user
export { default as CommissionIcon } from 'lucide-react-native/icons/hammer';
export { default as FuelIcon } from 'lucide-react-native/icons/zap';
export { default as GiftBoxIcon } from 'lucide-react-native/icons/gift';
export { default as HeartHandshakeIcon } from 'lucide-react-native/icons/heart-handshake';
export { default as NotebookIcon } from 'lucide-react-native/icons/notebook-text';
export { default as ShirtIcon } from 'lucide-react-native/icons/shirt';
export { default as TransferIcon } from 'lucide-react-native/icons/circle-dollar-sign';

// An agent's page
export { default as MoonIcon } from 'lucide-react-native/icons/moon';
export { default as OpenBookIcon } from 'lucide-react-native/icons/book-open';
export { default as ShareLineIcon } from 'lucide-react-native/icons/share';

// The guide to the home-screen widget
export { default as SmartphoneIcon } from 'lucide-react-native/icons/smartphone';
export { default as SparklesIcon } from 'lucide-react-native/icons/sparkles';

// Chats
export { default as ArchiveIcon } from 'lucide-react-native/icons/archive';
export { default as ClipboardListIcon } from 'lucide-react-native/icons/clipboard-list';
export { default as PaperPlaneIcon } from 'lucide-react-native/icons/send';
export { default as QuoteIcon } from 'lucide-react-native/icons/quote';
export { default as WalletIcon } from 'lucide-react-native/icons/wallet';
export { default as WarningIcon } from 'lucide-react-native/icons/triangle-alert';

// Writing a post, and who may see it
export { default as LockIcon } from 'lucide-react-native/icons/lock';
export { default as MentionIcon } from 'lucide-react-native/icons/at-sign';
export { default as TickIcon } from 'lucide-react-native/icons/check';
export { default as VisibilityIcon } from 'lucide-react-native/icons/eye';

// World, its cards and polls
export { default as ArrowRightIcon } from 'lucide-react-native/icons/arrow-right';
export { default as ArrowUpIcon } from 'lucide-react-native/icons/arrow-up';
export { default as CheckedBoxIcon } from 'lucide-react-native/icons/square-check';
export { default as EmptyBoxIcon } from 'lucide-react-native/icons/square';
export { default as ExternalLinkIcon } from 'lucide-react-native/icons/external-link';
export { default as RepliesIcon } from 'lucide-react-native/icons/message-circle';
export { default as SearchIcon } from 'lucide-react-native/icons/search';
export { default as SoundOffIcon } from 'lucide-react-native/icons/volume-off';
export { default as SoundOnIcon } from 'lucide-react-native/icons/volume-2';

// The apps on an agent's desktop
export { default as HeartIcon } from 'lucide-react-native/icons/heart';
export { default as HomeIcon } from 'lucide-react-native/icons/house';
export { default as OrdersIcon } from 'lucide-react-native/icons/list-ordered';
export { default as SmileIcon } from 'lucide-react-native/icons/face-slightly-smiling';
