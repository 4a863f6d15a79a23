using vrk.core.logging;

namespace vrk.core.cheats;

/// <summary>Empties the log on the screen, and what can be copied of it.</summary>
public sealed class ClearConsole : Component
{
    [Authored]
    public Transform consoleLogHistory { get; private set; } = null!;

    [Authored]
    public CopyLogsToClipboard copyLog { get; private set; } = null!;

    public void Clear()
    {
        copyLog.Clear();

        for (var i = consoleLogHistory.ChildCount - 1; i >= 0; i--)
        {
            // The first is what the others are copied from.
            if (consoleLogHistory.GetChild(i).Object is { ActiveSelf: true } line)
            {
                GameObjectUtil.Destroy(line);
            }
        }
    }
}
