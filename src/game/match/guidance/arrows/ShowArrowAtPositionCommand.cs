using System.Collections;
using vantrel.match.guidance.actions;
using vantrel.match.guidance.reports;
using vantrel.match.sequences.replay;
using vantrel.match.views;
using vrk.core.rendering;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.guidance.arrows;

/// <summary>
/// Has the arrow point at something from now on, and say what belongs to it. Its delays count from when it can be seen, so whoever acts
/// sooner never sees it.
/// </summary>
/// <param name="action">What it says, and when.</param>
/// <param name="place">Finds on the screen what it points at, or nothing while that isn't shown. Null if there are only words.</param>
public class ShowArrowAtPositionCommand(ArrowAction action, Func<Dictionary<DataComposition, VisibilityConfiguration>, Rect?>? place) : Command
{
    private const double textDelay = 1;
    private readonly double arrowDelay = Math.Max(action.WaitMilliseconds / 1000.0, 1);
    private TutorialArrow widget = null!;
    private double start;

    protected ArrowAction Action => action;

    /// <summary>Of several arrows the one of the highest layer shows.</summary>
    protected virtual int arrowLayer => (int)MatchCardLayer.Arrows;

    /// <summary>Whether it points on while the player holds a card.</summary>
    protected virtual bool staysWhileDragging => action.AdditionalParams == "ShowArrowWhileDragging";

    /// <inheritdoc cref="TutorialArrow.ShowArrow"/>
    protected virtual float drop => 0;

    /// <summary>Whether what the words are about still needs to be pointed at.</summary>
    protected virtual bool hasArrow => true;

    protected override IEnumerator execute()
    {
        // What was shown before is not said again. All else belongs to the match as it is, also while the player looks back.
        if (action.IsShown && ReplayState.IsReplaying)
        {
            yield break;
        }

        widget = Finder.FindOrThrow<TutorialArrow>();
        start = Time.Now;
        GuidanceReports.Tell(PlaymatActionCodes.Doinker, action.Label?.ID);
        widget.AddArrow(action.Handle!, new ObjectlessRenderRequester(updateCards, arrowLayer));
    }

    /// <summary>Whether the match is in a state in which there is something to say.</summary>
    protected virtual bool arrowVisible() => true;

    private void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards, DisposableRenderRequester requester)
    {
        var target = place?.Invoke(cards);

        if ((target is null && place is not null) || ReplayState.IsReplaying || !arrowVisible())
        {
            start = Time.Now;
            return;
        }

        // Whatever others have to say comes later, or was said before.
        widget.Clear();

        if (action.Label?.DisplayText is { Length: > 0 } words && Time.Now - start >= textDelay)
        {
            bool? onRight = action.Kwargs.TryGetValue("Position", out var side) ? side.Contains("Right", StringComparison.Ordinal) : null;
            widget.ShowText(words, action.Kwargs.GetValueOrDefault("Image"), onRight, target, action.Kwargs.GetValueOrDefault("VO"));
        }

        if (target is { } pointed && hasArrow && Time.Now - start >= arrowDelay)
        {
            widget.ShowArrow(pointed, staysWhileDragging, drop);
        }
    }
}
