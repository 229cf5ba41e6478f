import { Component, type ReactNode } from 'react';
import { showErrorAlert } from '@/core/ToastMessage';
import { translate } from '@/i18n/Localization';

/** How long what has thrown stays away, in milliseconds. */
const PAUSE = 1000;

type OverlayBoundaryProps = {
  /** Puts away what was to show: it would most likely throw again, and others may wait for its end. */
  onError: () => void;
  children: ReactNode;
};

/** Around what shows above the pages: an overlay that throws goes away, and the page below stays. */
export class OverlayBoundary extends Component<OverlayBoundaryProps, { isAway: boolean }> {
  override state = { isAway: false };
  private timer?: ReturnType<typeof setTimeout>;

  static getDerivedStateFromError() {
    return { isAway: true };
  }

  override componentDidCatch() {
    showErrorAlert(translate('Something went wrong'));
    this.props.onError();
    this.timer = setTimeout(() => this.setState({ isAway: false }), PAUSE);
  }

  override componentWillUnmount() {
    clearTimeout(this.timer);
  }

  override render() {
    return this.state.isAway ? null : this.props.children;
  }
}
