using System.Collections;
using vantrel.context;
using vantrel.data;

namespace vantrel.match.selection;

/// <summary>Says for a moment why something isn't possible. What comes later replaces it.</summary>
/// <param name="text">As it is shown. Without any nothing is said.</param>
/// <param name="seconds">For how long.</param>
public sealed class DisplayFailFeedback(string text, float seconds = DisplayFailFeedback.Duration) : Command
{
    public const string Context = "DisplayFailFeedback";
    public const float Duration = 2;

    protected override IEnumerator execute()
    {
        if (text.Length == 0)
        {
            yield break;
        }

        if (ContextObjectUtil.GetContextObjectByComponent<InterruptableContext>(Context) is { } before)
        {
            before.Interruptable.Interrupt();
            ContextObjectUtil.CleanupContextObject(Context, warnIfMissing: true);
        }

        var display = new InterruptableCommand(new Wait(seconds).Then(new EndContext(Context)));
        ContextObjectUtil.CreateContextObject(Context).Add(new BasicDescription(text), new InterruptableContext(display));
        CommandUtil.Execute(display);
    }
}
