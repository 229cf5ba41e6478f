/*
 * Checks how a video's id is read from the link forms that people paste, and how the picture and
 * player addresses are then built around it.
 */
import { videoIdFromLink, videoPicture, videoPlayer } from '@/ui/pictures/hostedVideos';

// The pattern starts with a greedy `.*`, so of two markers the later one counts:
// `/embed/first?next=/shorts/second` gives `second`.
test.each([
  ['https://www.youtube.com/watch?v=pair-1&t=4', 'pair-1'],
  ['https://www.youtube.com/watch?list=L&v=pair-1#top', 'pair-1'],
  ['https://youtu.be/pair_1?si=x', 'pair_1'],
  ['youtu.be/pair-1', 'pair-1'],
  ['https://www.youtube.com/embed/pair-1?start=3', 'pair-1'],
  ['https://www.youtube.com/shorts/pair-1', 'pair-1'],
  ['https://www.youtube.com/v/pair-1', 'pair-1'],
  ['https://www.youtube.com/user/name#p/u/1/pair-1', 'pair-1'],
  ['https://www.youtube.com/embed/first?next=/shorts/second', 'second'],
  ['https://www.youtube.com/watch?v=', ''],
  ['https://www.corvane.example/videos', ''],
  ['', ''],
  [undefined, ''],
  [null, ''],
])('%s is the video "%s"', (link, id) => expect(videoIdFromLink(link)).toBe(id));

// Encoding turns the slash into `%2F`, so `../a b` can't add a path segment of its own.
test('an id from outside is one part of an address', () => {
  expect(videoPicture('https://youtu.be/../a b')).toMatch(/\/vi\/..%2Fa%20b\/0\.jpg$/);
  expect(videoPlayer('https://youtu.be/../a b')).toMatch(/\/player\/..%2Fa%20b\?/);
  expect([videoPicture('nowhere'), videoPlayer('nowhere')]).toEqual([undefined, undefined]);
});
