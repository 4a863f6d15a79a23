using System.Collections;
using vantrel.commands;
using vantrel.feedback;
using vantrel.leagues;
using vantrel.navigation;
using vantrel.rewards;
using vrk.core.collection;

namespace vantrel.runs;

/// <summary>Ends a run, shows the player what it has brought, and leads them home. Without an answer they stay and can try again.</summary>
/// <param name="request">Has the server end it.</param>
/// <param name="answerOf">The server's answer, with the rewards.</param>
public sealed class RunEnd(ErrorableRequest request, Func<IFailable, IHasRewards?> answerOf) : Command
{
    /// <summary>For the server's answer, in seconds.</summary>
    private const float patience = 10;

    /// <summary>Whether the player hasn't given it up.</summary>
    public bool IsPlayedOut { get; init; }

    /// <summary>Whether they may be asked how they like the game.</summary>
    public bool HasWon { get; init; }

    /// <inheritdoc cref="ErrorableRequest.IsUnanswered"/>
    public bool IsUnanswered => request.IsUnanswered;

    protected override IEnumerator execute()
    {
        yield return request.InterruptAfter(patience);
        var hasFailed = request.TellFailure();

        // Whoever is signed out begins anew.
        if (IsUnanswered || !SessionProvider.Find().Initialized)
        {
            yield break;
        }

        // What a run has brought may have come even if it didn't end now.
        if (!hasFailed && answerOf(request) is { } offer)
        {
            var wait = new WaitForRewards(offer);
            yield return wait;

            if (wait.Status.Succeeded && offer.Rewards is { Count: > 0 })
            {
                var presentation = new PresentRewardsToPlayer(offer);
                yield return presentation;

                if (presentation.Interrupted)
                {
                    yield break;
                }
            }
        }

        if (IsPlayedOut)
        {
            var ranks = new PresentAnyPendingLeagueRankUpToPlayer();
            yield return ranks;

            if (ranks.Interrupted)
            {
                yield break;
            }
        }

        var others = new PresentAllPendingRewardsToPlayer();
        yield return others;

        if (others.Interrupted)
        {
            yield break;
        }

        yield return new GoToLanding();

        if (HasWon && VtrScenesUtil.IsStayingAt(VtrScenes.Landing))
        {
            yield return new PromptUserToRateThisApp();
        }
    }
}
