using System.Text;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.logging;

/// <summary>
/// Shows the log as a list of texts below a <see cref="LogDispatcher"/>, the newest at the end and in sight. The oldest entry
/// gives its place to a new one when there are too many.
/// </summary>
public class LogToText : Component
{
    private const int MaxLogLength = 1000;
    private const string truncated = "... TRUNCATED";

    private static readonly Color errorColor = Color.Parse("#D8574A");
    private static readonly Color warningColor = Color.Parse("#E3AE4C");
    private static readonly Color plainColor = Color.Parse("#F2EDE4");

    private readonly StringBuilder builder = new(1024);
    private LogDispatcher? dispatcher;
    private bool isBehind;

    /// <summary>How many entries are kept.</summary>
    [Authored]
    public int MaxInstances { get; set; } = 20;

    /// <summary>What every entry is copied from. It is the first child of the object that the entries go to.</summary>
    [Authored]
    public Text TextPrototype { get; set; } = null!;

    /// <summary>What the entries scroll in, if anything.</summary>
    [Authored]
    public ScrollArea? Area { get; set; }

    /// <summary>Whether entries that are no errors show where they come from.</summary>
    [Authored]
    private bool fullStackLogsAndWarnings = true;

    public static void colorText(LogLevel level, Text text) =>
        text.Tint = LogDispatcher.IsFailure(level) ? errorColor : level == LogLevel.Warning ? warningColor : plainColor;

    protected virtual void start()
    {
    }

    /// <summary>Runs after each entry that was shown.</summary>
    protected virtual void handleLog()
    {
    }

    protected sealed override void OnCreated()
    {
        TextPrototype.SetActive(false);
        dispatcher = Transform.GetComponentOnAncestorOrThrow<LogDispatcher>();
        dispatcher.logMessageReceived += show;
    }

    protected sealed override void OnStarted() => start();

    protected sealed override void OnLateFrame()
    {
        if (isBehind && Area.Exists())
        {
            Area.VerticalPosition = 0;
        }

        isBehind = false;
    }

    protected sealed override void OnDestroyed()
    {
        if (dispatcher.Exists())
        {
            dispatcher.logMessageReceived -= show;
        }
    }

    private void show(string message, string stack, LogLevel level)
    {
        var entry = nextEntry();
        entry.Value = describe(message, stack, level);
        colorText(level, entry);
        entry.SetActive(true);
        isBehind = true;
        handleLog();
    }

    private Text nextEntry()
    {
        var parent = TextPrototype.Transform.Parent!;

        if (parent.ChildCount <= MaxInstances)
        {
            return TextPrototype.Copy(parent);
        }

        var oldest = parent.GetChild(1);
        oldest.SetAsLastSibling();
        return oldest.GetComponent<Text>()!;
    }

    private string describe(string message, string stack, LogLevel level)
    {
        builder.Clear().Append(level).Append(": ");

        if (message.Length > MaxLogLength)
        {
            return builder.Append(message, 0, MaxLogLength).Append(truncated).ToString();
        }

        builder.Append(message).Append('\n');

        if (fullStackLogsAndWarnings || LogDispatcher.IsFailure(level))
        {
            var room = MaxLogLength - message.Length;
            builder.Append(stack, 0, Math.Min(stack.Length, room)).Append(stack.Length > room ? truncated : "");
        }

        return builder.ToString().TrimEnd();
    }
}
