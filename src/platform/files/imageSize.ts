import { Image } from 'expo-image';

export interface ImageSize {
  width: number;
  height: number;
}

/** In pixels; fails when the picture cannot be loaded. */
export async function measureImage(uri: string): Promise<ImageSize> {
  const image = await Image.loadAsync(uri);
  try {
    return {
      width: Math.round(image.width * image.scale),
      height: Math.round(image.height * image.scale),
    };
  } finally {
    image.release();
  }
}
