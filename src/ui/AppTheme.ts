import { Colors } from '@/ui/Colors';
import { Fonts } from '@/ui/Fonts';
import { Icons } from '@/ui/Icons';

/** What screens draw with. */
export const AppTheme = { Colors, Fonts, Icons };
