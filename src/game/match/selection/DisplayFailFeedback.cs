using System.Collections;
using vantrel.analytics;
using vantrel.context;
using vantrel.data;
using vantrel.localization;
using vantrel.match.state;

namespace vantrel.match.selection;

/// <summary>Says why something isn't possible, until it is read. What comes later replaces it.</summary>
/// <param name="text">Null if there is nothing to say.</param>
public sealed class DisplayFailFeedback(LocalizableText? text) : Command
{
    public const string Context = "DisplayFailFeedback";

    /// <summary>Takes back what is said, if anything is.</summary>
    public static void End()
    {
        if (ContextObjectUtil.GetContextObjectByComponent<InterruptableContext>(Context) is { } said)
        {
            said.Interruptable.Interrupt();
            ContextObjectUtil.CleanupContextObject(Context, warnIfMissing: true);
        }
    }

    protected override IEnumerator execute()
    {
        if (text is not { DisplayText: { Length: > 0 } words })
        {
            yield break;
        }

        End();
        var display = new InterruptableCommand(new Wait(ReadingTime.Of(words)).Then(new EndContext(Context)));
        ContextObjectUtil.CreateContextObject(Context).Add(new BasicDescription(words), new InterruptableContext(display));
        CommandUtil.Execute(display);

        // What has numbers in it has no key.
        if (text is not UnlocalizedText && Finder.TryFind(out CurrentMatch? match))
        {
            AnalyticsManager.LogAnalyticsMessage(new AnalyticsFailFeedback(
                text.ID, match.Mode.ToString(), match.SolitaireID?.ToString(), match.GameID?.ToString()));
        }
    }
}
