import { Component, type ReactNode } from 'react';
import { useNavigation } from '@/core/navigation';
import { useTranslate } from '@/i18n/Localization';
import { Header } from '@/ui/page/Header';
import { Page } from '@/ui/page/Page';
import { PageText } from '@/ui/text/PageText';

/** Around each page: one that throws takes down itself only. */
export class PageBoundary extends Component<{ children: ReactNode }, { hasThrown: boolean }> {
  override state = { hasThrown: false };

  static getDerivedStateFromError() {
    return { hasThrown: true };
  }

  private readonly tryAgain = () => this.setState({ hasThrown: false });

  override render() {
    return this.state.hasThrown ? <BrokenPage onTryAgain={this.tryAgain} /> : this.props.children;
  }
}

/** Leads back; where there is no page below, to the same one anew. */
function BrokenPage({ onTryAgain }: { onTryAgain: () => void }) {
  const translate = useTranslate();
  const navigation = useNavigation();
  const leave = () => (navigation.canGoBack() ? navigation.goBack() : onTryAgain());
  return (
    <Page header={<Header onPress={leave} />}>
      <PageText role="alert">{translate('Something went wrong')}</PageText>
    </Page>
  );
}
