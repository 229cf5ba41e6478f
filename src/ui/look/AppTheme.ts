import { Colors } from '@/ui/look/Colors';
import { Fonts } from '@/ui/look/Fonts';
import { Icons } from '@/ui/look/Icons';

/** What screens draw with. */
export const AppTheme = { Colors, Fonts, Icons };
