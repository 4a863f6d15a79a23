using vrk.engine.ui;

namespace vrk.core.input.navigation;

/// <summary>Selects its object as soon as that appears.</summary>
public sealed class SelectOnEnabled : Component
{
    protected override void OnEnabled()
    {
        if (EventSystem.Current is var events && events.Exists() && !events.IsSelecting)
        {
            events.Select(Object);
        }
    }
}
