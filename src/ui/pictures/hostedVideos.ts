import { AppConfig } from '@/core/AppConfig';

/** What stands before a video's id in the addresses of the video service; the last one in an address counts. */
const marker = /^.*(?:\/(?:vi?|embed|shorts|u\/\w)\/|[?&]vi?=)([^#&?]*)/s;

/** The id of a hosted video, from any of the addresses that people copy; "" where there is none. */
export function videoIdFromLink(link: string | null | undefined): string {
  const shortHost = AppConfig.VIDEO_SHORT_LINK_HOST;
  const whole = shortHost ? (link ?? '').replaceAll(`${shortHost}/`, '/v/') : (link ?? '');
  return marker.exec(whole)?.[1] ?? '';
}

/** Where a video's still picture is. */
export function videoPicture(link: string | null | undefined): string | undefined {
  const id = videoIdFromLink(link);
  return id ? `${AppConfig.VIDEO_PICTURE_URL}vi/${encodeURIComponent(id)}/0.jpg` : undefined;
}

/** The page on which a video starts at once, within the app's own page. */
export function videoPlayer(link: string | null | undefined): string | undefined {
  const id = videoIdFromLink(link);
  return id ? `${AppConfig.VIDEO_PLAYER_URL}${encodeURIComponent(id)}?autoplay=1&playsinline=1` : undefined;
}
