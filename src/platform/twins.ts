/** A browser twin offers at least what the phone's module offers, in the same types. */
type Twin<Phone, Browser extends Phone> = Browser;

/** An import names only the phone file of a facility to the type checker; here it compares both. */
export type Twins = [
  Twin<typeof import('./alert'), typeof import('./alert.web')>,
  Twin<typeof import('./appState'), typeof import('./appState.web')>,
  Twin<typeof import('./attribution'), typeof import('./attribution.web')>,
  Twin<typeof import('./media/audioSession'), typeof import('./media/audioSession.web')>,
  Twin<typeof import('./backButton'), typeof import('./backButton.web')>,
  Twin<typeof import('./badge'), typeof import('./badge.web')>,
  Twin<typeof import('./caret'), typeof import('./caret.web')>,
  Twin<typeof import('./clipboard'), typeof import('./clipboard.web')>,
  Twin<typeof import('./device'), typeof import('./device.web')>,
  Twin<typeof import('./deviceLocale'), typeof import('./deviceLocale.web')>,
  Twin<typeof import('./files'), typeof import('./files.web')>,
  Twin<typeof import('./idle'), typeof import('./idle.web')>,
  Twin<typeof import('./keepAwake'), typeof import('./keepAwake.web')>,
  Twin<typeof import('./keyboard'), typeof import('./keyboard.web')>,
  Twin<typeof import('./links'), typeof import('./links.web')>,
  Twin<typeof import('./localOrigin'), typeof import('./localOrigin.web')>,
  Twin<typeof import('./photoLibrary'), typeof import('./photoLibrary.web')>,
  Twin<typeof import('./pickers'), typeof import('./pickers.web')>,
  Twin<typeof import('./push'), typeof import('./push.web')>,
  Twin<typeof import('./refresh'), typeof import('./refresh.web')>,
  Twin<typeof import('./secureStore'), typeof import('./secureStore.web')>,
  Twin<typeof import('./share'), typeof import('./share.web')>,
  Twin<typeof import('./splash'), typeof import('./splash.web')>,
  Twin<typeof import('./storage'), typeof import('./storage.web')>,
  Twin<typeof import('./storeReview'), typeof import('./storeReview.web')>,
  Twin<typeof import('./transfer'), typeof import('./transfer.web')>,
  Twin<typeof import('./updates'), typeof import('./updates.web')>,
  Twin<typeof import('./urlOpener'), typeof import('./urlOpener.web')>,
];
