/*
 * On start, looks up the player's run and round from the tournament context, builds the hero's
 * data from them, hands it to the provider and raises the event.
 */
using vantrel.context;

namespace vantrel.tournaments.heroes;

/// <summary>Tells a screen on the way through a tournament about the player's hero there.</summary>
public sealed class HeroDataFromTournamentContext : Component
{
    [Authored]
    private SubscriptionProvider subscriptionProvider = null!;

    /// <summary>There is one.</summary>
    [Authored]
    private SceneEvent dataFoundEvent { get; } = new();

    protected override void OnStarted()
    {
        var context = ContextObjectUtil.GetContextObjectByComponent<TournamentContext>(TournamentContext.ContextName);

        // A context made from a tournament ID alone has no run or round, so nothing is shown for
        // it.
        if (context is not { EntryID: { } run, RoundID: { } roundID, TournamentID: var id } || VantrelTournamentUtil.IsLegacyTournament(id))
        {
            return;
        }

        var provider = TournamentsV2Provider.Find();

        // If the run, the round or its hero is missing, the provider stays untouched and the event
        // silent.
        if (provider.GetEntry(run) is { } player
            && provider.GetTournamentDefinition(id)?.RoundData.FirstOrDefault(one => roundID.Equals(one.RoundID)) is { } round
            && HeroData.Make(round, player) is { } data)
        {
            subscriptionProvider.Data = data;
            // Raised after the data is set, so listeners can already read it.
            dataFoundEvent.Invoke();
        }
    }
}
