using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.demoMode;

/// <summary>
/// The game as it is shown where visitors play one after another. Once on, it stays on until the program ends, also when the
/// game begins anew.
/// </summary>
public static class DemoMode
{
    private static readonly PerGame<Flags> flags = new(static () => new Flags(), outlivesRestart: true);

    public static bool Activated
    {
        get => flags.Value.Activated;
        set => flags.Value.Activated = value;
    }

    /// <summary>Whether the next screen offers the visitor to register, once.</summary>
    public static bool AutoPopRegistration
    {
        get => flags.Value.AutoPopRegistration;
        set => flags.Value.AutoPopRegistration = value;
    }

    /// <summary>Whether the visitor holds a gamepad.</summary>
    public static bool ShowControllerMap => EventSystem.Current.UsesKeys();

    private sealed class Flags
    {
        public bool Activated;
        public bool AutoPopRegistration;
    }
}
