using System.Collections;
using vantrel.landing;
using vantrel.navigation;
using vantrel.quests;
using vrk.core.collection;

namespace vantrel.rewards;

/// <summary>Shows the player all that they have won and not seen yet. It ends at once if there is nothing.</summary>
public sealed class PresentAllPendingRewardsToPlayer : Command, IInterruptable
{
    private PresentRewardsToPlayer? presentation;

    /// <summary>Whether something more urgent has led the player elsewhere. Then the way on isn't this one's any more.</summary>
    public bool Interrupted { get; private set; }

    public void Interrupt()
    {
        presentation?.Interrupt();
        Interrupted = true;
        Homecoming.Find().ShowUnseen();
    }

    protected override IEnumerator execute()
    {
        var other = new WaitForOtherTransition();
        yield return other;

        if (other.IsInMatch)
        {
            // After it they see all that waits, and at home if it comes to nothing.
            Interrupt();
            yield break;
        }

        var progressed = Finder.FindOrThrow<ProgressedQuests>();
        progressed.EnqueuePending();

        if (progressed.AnyEnqueued)
        {
            var progression = new PresentQuestProgression();
            yield return progression;

            if (progression.WasLeft)
            {
                Interrupt();
            }
            else
            {
                progressed.MarkSeen();
            }
        }

        var shown = new HashSet<IHasRewards>();

        while (!Interrupted && AvailableRewards.Get().FindAll(offer => !shown.Contains(offer)) is { Count: > 0 } offers)
        {
            shown.UnionWith(offers);
            presentation = new PresentRewardsToPlayer(offers);
            yield return presentation;

            Interrupted |= presentation.Interrupted;
        }
    }
}
