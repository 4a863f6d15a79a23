using vrk.core.logging;

namespace vantrel.preferences;

/// <summary>Keeps the log panel beside it from opening by itself.</summary>
public sealed class SuppressDebugConsole : Component, IDebugLogOpenControl
{
    public bool ShouldOpen => false;
}
