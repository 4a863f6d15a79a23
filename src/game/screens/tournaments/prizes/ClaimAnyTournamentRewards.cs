using System.Collections;
using System.Runtime.CompilerServices;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.rewards;
using vantrel.tournaments.data;

namespace vantrel.tournaments.prizes;

/// <summary>Gives the player all that they have won in a tournament, shows it to them, and leads them to the list.</summary>
public sealed class ClaimAnyTournamentRewards(DataComposition data) : Command
{
    private static readonly PerGame<StrongBox<bool>> claimInProgress = new(static () => new());

    /// <summary>There is one at a time.</summary>
    public static bool ClaimInProgress => claimInProgress.Value.Value;

    protected override IEnumerator execute()
    {
        var isRunning = claimInProgress.Value;

        if (isRunning.Value)
        {
            yield break;
        }

        isRunning.Value = true;

        try
        {
            yield return claim();
        }
        finally
        {
            isRunning.Value = false;
        }
    }

    private IEnumerator claim()
    {
        var prizes = data.GetOne<TournamentAvailablePrizesData>();
        var offers = new List<ClaimV2TournamentRewards>();

        if (prizes is { RunPrizesAvailable: true, EntryID: not null })
        {
            offers.Add(new ClaimV2TournamentRoundRewards(prizes.TournamentID));
        }

        if (prizes.LeaderboardPrizesAvailable)
        {
            offers.Add(new ClaimV2TournamentLeaderboardRewards(prizes.TournamentID));
        }

        foreach (var offer in offers)
        {
            yield return offer.WithSpinnerWithoutMessage(VantrelModalScope.Session);
        }

        offers.RemoveAll(static offer => offer.Rewards.Count == 0);

        if (offers.Count > 0)
        {
            var presentation = new PresentRewardsToPlayer(offers);
            yield return presentation;

            if (presentation.Interrupted)
            {
                yield break;
            }
        }

        if (VtrScenesUtil.GetCurrentVtrScene() != VtrScenes.TournamentSelect)
        {
            yield return new SceneTransition(VtrScenes.TournamentSelect);
        }
    }
}
