namespace vrk.core.input;

/// <summary>Says what the player's input can reach while a screen, dialog or command is in front.</summary>
public sealed class InputContext(bool suppressGlobalInput = false, bool useRectlessNavigation = false, int layer = 0)
{
    /// <summary>Whether inputs that otherwise always work are silent.</summary>
    public bool SuppressGlobalInput { get; } = suppressGlobalInput;

    /// <summary>Whether navigation compares the middles of controls only.</summary>
    public bool UseRectlessNavigation { get; } = useRectlessNavigation;

    /// <summary>The highest layer with a context is the active one.</summary>
    public int Layer { get; } = layer;
}
