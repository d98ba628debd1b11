import { Component, type ComponentType, type ReactNode } from 'react';

type MapGuardProps = { onImpossible: () => void; children: ReactNode };

class MapGuard extends Component<MapGuardProps> {
  static getDerivedStateFromError = () => ({ hasFailed: true });
  override state = { hasFailed: false };

  override componentDidCatch(error: unknown) {
    console.warn('[maps] a map failed while it was drawn', error);
    this.props.onImpossible();
  }

  override render() {
    return this.state.hasFailed ? null : this.props.children;
  }
}

// Maps are drawn by others' libraries, one of which changes without us. Whatever they throw costs the map, not the screen
// around it.
export const guardedMap = <Props extends { onImpossible: () => void }>(MapView: ComponentType<Props>) =>
  function GuardedMap(props: Props) {
    return (
      <MapGuard onImpossible={props.onImpossible}>
        <MapView {...props} />
      </MapGuard>
    );
  };
