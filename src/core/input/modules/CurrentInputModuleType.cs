/*
 * Compares the current module's type with the last one seen in each frame, and raises the version
 * only when they differ.
 */
using vrk.engine.ui;

namespace vrk.core.input.modules;

/// <summary>Tells views what the player uses, see <see cref="EventSystemExtensions.GetCurrentModuleType"/>.</summary>
public sealed class CurrentInputModuleType : Component, IVersionedModel
{
    public ulong Version { get; private set; } = 1;

    public string CurrentType { get; private set; } = "";

    protected override void OnFrame()
    {
        // Gives "" without an event system or module, so going from "Gamepad" to none raises the
        // version, too.
        var type = EventSystem.Current.GetCurrentModuleType();

        if (type != CurrentType)
        {
            CurrentType = type;
            Version++;
        }
    }
}
