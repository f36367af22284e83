import { Component, type ComponentType, createContext, type PropsWithChildren } from 'react';

/** Takes the place of a page that cannot be drawn; `onRefresh` draws it anew. */
export const BrokenPage = createContext<ComponentType<{ onRefresh: () => void }>>(() => null);

/** Lets the app go on when one of its pages cannot be drawn. */
export class PageBoundary extends Component<PropsWithChildren, { isBroken: boolean }> {
  override state = { isBroken: false };

  static getDerivedStateFromError() {
    return { isBroken: true };
  }

  override render() {
    if (!this.state.isBroken) return this.props.children;
    const onRefresh = () => this.setState({ isBroken: false });
    return <BrokenPage.Consumer>{(View) => <View onRefresh={onRefresh} />}</BrokenPage.Consumer>;
  }
}
