/** In pixels. */
export type PhotoSize = { width: number; height: number };

/** A photo that the golfer took or chose, cut to the size asked for. */
export type Photo = {
  /** Where an image view finds it. */
  uri: string;
  /** What goes into a form as the photo's file. */
  file: Blob;
};

/** "cancelled" when the golfer thinks better of it, "refused" without the permission. */
export type PhotoAnswer = Photo | 'cancelled' | 'refused';

export type Photos = {
  take(size: PhotoSize): Promise<PhotoAnswer>;
  choose(size: PhotoSize): Promise<PhotoAnswer>;
  /** Puts a copy where it outlasts the run, until it is dropped, and gives the copy's name. */
  keep(photo: Photo): Promise<string>;
  /** The photo that was kept under this name, or null when it is gone. */
  kept(name: string): Photo | null;
  drop(name: string): void;
};

/** The greatest part of a picture that has the proportions of `size`, from the middle. */
export function middlePart(picture: PhotoSize, size: PhotoSize) {
  const scale = Math.min(picture.width / size.width, picture.height / size.height);
  const width = Math.round(size.width * scale);
  const height = Math.round(size.height * scale);
  return {
    originX: Math.floor((picture.width - width) / 2),
    originY: Math.floor((picture.height - height) / 2),
    width,
    height,
  };
}
