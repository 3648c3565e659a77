import { withAppDelegate, type ConfigPlugin } from 'expo/config-plugins';

const APP_DELEGATE_CLASS = /^class AppDelegate\b[^]*?(?=^\})/m;

const LINK_METHODS = `
  public override func application(
    _ app: UIApplication,
    open url: URL,
    options: [UIApplication.OpenURLOptionsKey: Any] = [:]
  ) -> Bool {
    AppsFlyerAttribution.shared().handleOpen(url, options: options)
    return super.application(app, open: url, options: options)
  }

  public override func application(
    _ application: UIApplication,
    continue userActivity: NSUserActivity,
    restorationHandler: @escaping ([UIUserActivityRestoring]?) -> Void
  ) -> Bool {
    AppsFlyerAttribution.shared().continue(userActivity, restorationHandler: nil)
    return super.application(application, continue: userActivity, restorationHandler: restorationHandler)
  }
`;

/**
 * Passes the links that open the app on iOS to the attribution SDK. The SDK's own plugin only edits these two
 * methods, and Expo's app delegate no longer has them; the scene delegate still calls them.
 */
const withAttributionLinks: ConfigPlugin = (config) =>
  withAppDelegate(config, (mod) => {
    const { contents } = mod.modResults;
    if (contents.includes('AppsFlyerAttribution')) return mod;
    if (!APP_DELEGATE_CLASS.test(contents))
      throw new Error('The iOS project has no Swift class AppDelegate.');
    mod.modResults.contents = contents.replace(APP_DELEGATE_CLASS, (members) => members + LINK_METHODS);
    return mod;
  });

export default withAttributionLinks;
