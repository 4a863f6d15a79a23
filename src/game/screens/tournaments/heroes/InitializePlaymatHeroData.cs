using System.Collections;
using vantrel.match.state;

namespace vantrel.tournaments.heroes;

/// <summary>Tells the board about the hero around whom the player's deck is built, if it is a match of such a tournament.</summary>
public sealed class InitializePlaymatHeroData : Component
{
    [Authored]
    private SubscriptionProvider subscriptionProvider = null!;

    protected override void OnStarted() => StartTask(initialize());

    private IEnumerator initialize()
    {
        while (!CurrentMatch.Instance.Exists())
        {
            yield return null;
        }

        if (CurrentMatch.Instance.TournamentID is not { } id || VantrelTournamentUtil.IsLegacyTournament(id))
        {
            yield break;
        }

        var provider = TournamentsV2Provider.Find();

        if (provider.GetCurrentEntry(id) is { Active: true } player
            && provider.GetTournamentDefinition(id)?.RoundData.FirstOrDefault(one => Equals(one.RoundID, player.Round)) is { } round
            && HeroData.Make(round, player) is { } data)
        {
            subscriptionProvider.Data = data;
        }
    }
}
