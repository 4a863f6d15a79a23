using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>For keys and gamepads: what is selected is used. Movements come to it from the <see cref="navigation.AxialSelectionNavigator"/>.</summary>
public sealed class SelectedObjectEventDispatcher : UIEventDispatcher
{
    public override bool DispatchEvents(InputDetector detector, EventSystem eventSystem) => answer(detector, eventSystem);
}
