import { AndroidConfig, withMainActivity, withPlugins, type ConfigPlugin } from 'expo/config-plugins';
import { withGradleProperty } from './withGradleProperty.ts';

const START_OF_ON_CREATE = /^ *override fun onCreate\(savedInstanceState: Bundle\?\) \{\n/m;

const METHODS = `
  /** When React restarts, it reads the link from the intent, and would open it again. */
  private val forgetIntent = { intent = Intent() }

  override fun onNewIntent(intent: Intent) {
    // React may not be ready to be told. It reads the intent when it starts.
    setIntent(intent)
    super.onNewIntent(intent)
  }

  override fun onDestroy() {
    reactHost.removeBeforeDestroyListener(forgetIntent)
    super.onDestroy()
  }

`;

const ON_CREATE = `\
    // An activity that Android makes again has its old intent. What was tapped now follows in \`onNewIntent\`.
    val isFromHistory = intent.flags and Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY != 0
    if (savedInstanceState != null || isFromHistory) intent = Intent()
    reactHost.addBeforeDestroyListener(forgetIntent)

`;

const withIntentMethods: ConfigPlugin = (config) =>
  withMainActivity(config, (mod) => {
    const { contents } = mod.modResults;
    if (contents.includes('forgetIntent')) return mod;
    if (!START_OF_ON_CREATE.test(contents))
      throw new Error('The Android project has no Kotlin method MainActivity.onCreate.');
    mod.modResults.contents = AndroidConfig.CodeMod.addImports(
      contents.replace(START_OF_ON_CREATE, (start) => METHODS + start + ON_CREATE),
      ['android.content.Intent'],
      false,
    );
    return mod;
  });

/** Lets Android open the tapped link, push or widget, and no old one, after it has ended the app in the background. */
const withLatestIntent: ConfigPlugin = (config) =>
  withPlugins(config, [
    withIntentMethods,
    // A tapped push is lost until the activity loads the app, which by default waits for the updates' database.
    [withGradleProperty, { key: 'EX_UPDATES_ANDROID_DELAY_LOAD_APP', value: 'false' }],
  ]);

export default withLatestIntent;
