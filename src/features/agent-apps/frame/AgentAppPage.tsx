import { useRouter } from 'expo-router';
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { goBackOrReplace } from '@/navigation/links/openDeeplink';
import { AgentAppHeader } from '@/ui/headers/AgentAppHeader';
import { Colors } from '@/ui/tokens';

interface AgentAppPageProps extends Pick<
  ComponentProps<typeof AgentAppHeader>,
  'appId' | 'agentId' | 'center'
> {
  /** Without it Back leaves the page. */
  onBack?: () => void;
  /** Behind the status bar and the header. */
  headerColor?: string;
  children: ReactNode;
}

/** A whole screen of an app on an agent's desktop: its header, and the rest for its content. */
export function AgentAppPage({ onBack, headerColor, children, ...header }: AgentAppPageProps) {
  const router = useRouter();
  const { top } = useSafeAreaInsets();
  return (
    <View style={styles.page}>
      <View style={{ paddingTop: top, backgroundColor: headerColor }}>
        <AgentAppHeader {...header} onBack={onBack ?? (() => goBackOrReplace(router))} />
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: Colors.background } });
