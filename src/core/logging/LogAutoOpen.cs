using vrk.engine.animation;

namespace vrk.core.logging;

/// <summary>Opens the log panel that it sits on when an error arrives. It is closed by its own controls.</summary>
public class LogAutoOpen : Component
{
    /// <summary>The parameter of the panel's animator that opens it.</summary>
    [Authored]
    private string openParam = "Open";

    private LogDispatcher? dispatcher;
    private IDebugLogOpenControl? openControl;

    protected virtual bool shouldOpen => !openControl.Exists() || openControl.ShouldOpen;

    protected override void OnEnabled()
    {
        dispatcher = Transform.GetComponentOnAncestorOrThrow<LogDispatcher>();
        dispatcher.logMessageReceived += open;
        openControl = GetComponent<IDebugLogOpenControl>();
    }

    protected override void OnDisabled()
    {
        if (dispatcher.Exists())
        {
            dispatcher.logMessageReceived -= open;
        }
    }

    private void open(string message, string stack, LogLevel level)
    {
        if (LogDispatcher.IsFailure(level) && shouldOpen && Object.TryGetComponent<Animator>(out var panel))
        {
            panel.SetBool(openParam, true);
        }
    }
}
