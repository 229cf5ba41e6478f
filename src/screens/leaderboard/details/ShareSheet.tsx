/*
 * Offers a leaderboard's QR code, invitation code and two addresses in a sheet that the caller
 * opens and closes. Downloads and shares go through the friends operations; the sheet keeps no
 * state of its own.
 */
import { useTranslate } from '@/i18n/Localization';
import { friendsOperations } from '@/social/friendsContext';
import type { Tournament } from '@/store/leaderboard/records';
import { ShareBlock, ShareLine, Sheet } from '@/ui';

type ShareSheetProps = { tournament: Tournament; visible: boolean; onClose: () => void };

/** The ways to bring others into a leaderboard. */
export function ShareSheet({ tournament, ...sheet }: ShareSheetProps) {
  const translate = useTranslate();
  // The addresses are shortened for display alone. The shared messages take them from here in
  // full, since a cut address would lead nowhere.
  const { tournament_name, qr_code, invitation_code, invitation_url, public_url } = tournament;
  return (
    <Sheet {...sheet} title="SHARE">
      <ShareBlock
        qrCode={qr_code}
        onDownload={() => friendsOperations.downloadImage(qr_code)}
        onShare={() => friendsOperations.shareImage('Leaderboard QR code', qr_code)}
      >
        <ShareLine
          label={translate('invitation code')}
          value={invitation_code}
          onPress={() => friendsOperations.shareWithApp(`Invitation Code - ${invitation_code}`)}
        />
        <ShareLine
          label={translate('app leaderboard url')}
          value={shortAddress(invitation_url)}
          onPress={() =>
            friendsOperations.shareWithApp(`You're inivited to join ${tournament_name}. Join now- ${invitation_url}`)
          }
        />
        <ShareLine
          label={translate('web leaderboard url')}
          value={shortAddress(public_url)}
          onPress={() =>
            friendsOperations.shareWithApp(`You're inivited to join ${tournament_name}.Join Now- ${public_url}`)
          }
        />
      </ShareBlock>
    </Sheet>
  );
}

const MOST = 30;

/**
 * An address of 30 characters stays whole; one of 31 shows its first 30 and then the dots. The
 * default turns a missing address into an empty text, so reading its length doesn't fail.
 */
const shortAddress = (address = '') => (address.length > MOST ? `${address.slice(0, MOST)}......` : address);
