import { AppConfig } from '@/core/AppConfig';
import { links } from '@/native/links';
import type { WarrantyLead } from '@/store/devices/records';

/** Opens the maker's page on which a warranty is settled. It knows the golfer by both values, as the server gave them. */
export function openProtectionPlan({ leadToken, transactionId }: WarrantyLead): void {
  const address = `${AppConfig.WEBSITE_URL}/pages/extend-protection-plan`;
  links.open(`${address}?leadToken=${leadToken}&transactionId=${transactionId}`).catch(() => undefined);
}
