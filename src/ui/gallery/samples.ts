import { buttons } from '@/ui/gallery/buttons';
import { choices } from '@/ui/gallery/choices';
import type { Samples } from '@/ui/gallery/common';
import { dialogs } from '@/ui/gallery/dialogs';
import { fields } from '@/ui/gallery/fields';
import { golf } from '@/ui/gallery/golf';
import { lists } from '@/ui/gallery/lists';
import { look } from '@/ui/gallery/look';
import { page } from '@/ui/gallery/page';
import { pictures } from '@/ui/gallery/pictures';
import { sliding } from '@/ui/gallery/sliding';
import { text } from '@/ui/gallery/text';

/** What the gallery shows, by name; the samples of each folder of shared parts stand in a file of the same name. */
export const samples: Samples = {
  ...page,
  ...text,
  ...buttons,
  ...lists,
  ...fields,
  ...choices,
  ...sliding,
  ...dialogs,
  ...pictures,
  ...golf,
  ...look,
};
