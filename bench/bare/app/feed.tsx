import { FlashList } from '@shopify/flash-list';
import { useEffect, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

interface Post {
  id: string;
  title?: string;
  description?: string;
}

/** What the way to World's first cards is measured against: the same page of the feed, as a plain list. */
export default function Feed() {
  const [posts, setPosts] = useState<Post[]>([]);
  useEffect(() => {
    void fetch('/api/v1/feed/world/for-you?limit=20')
      .then((response) => response.json())
      .then(({ data }: { data: Post[] }) => setPosts(data));
  }, []);
  return (
    <FlashList
      data={posts}
      renderItem={({ item }) => (
        <View role="article" style={styles.row}>
          <Text>{item.title}</Text>
          <Text>{item.description}</Text>
        </View>
      )}
    />
  );
}

const styles = StyleSheet.create({ row: { padding: 12 } });
