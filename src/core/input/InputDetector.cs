namespace vrk.core.input;

/// <summary>Answers what the player does with the devices.</summary>
public abstract class InputDetector : Component
{
    /// <summary>Whether hotkeys count. While they don't, it is as if the player never touched them.</summary>
    [Authored]
    public bool HotkeysEnabled;
}
