/*
 * Fetches a tournament's standings and hands them to a provider as one TournamentStandingsData.
 * Being enabled, a new model and a changed rank lead to fetch, which replaces the running task
 * with a new one. That task asks either for a round's qualifiers or for the best and the
 * surrounding players together, and publishes only when the answers are in. The two kinds fill
 * different fields, so a listener can tell them apart by which is null.
 */
using System.Collections;
using vantrel.tournaments.data;
using vantrel.tournaments.records;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.standings;

/// <summary>Gets the standings whenever they are shown, and once the player's place changes: the best, and the player with those next to them.</summary>
public sealed class GetTournamentStandingsOnEnable : Subscriber<IDComponent<TournamentID>>
{
    /// <summary>Shows them.</summary>
    [Authored]
    private SubscriptionProvider leaderboardProvider = null!;

    [Authored]
    private int topRankedCountToGet = 20;

    [Authored]
    private int playerAndSurroundingTopToGet = 5;

    [Authored]
    private int playerAndSurroundingBelowToGet = 5;

    private StepTask? fetching;
    /// <summary>
    /// The rank last seen, against which update compares, so that one change leads to one fetch and
    /// not to one per frame.
    /// </summary>
    private string? place;

    protected override void onEnable() => fetch();

    protected override void modelChanged()
    {
        place = Model!.TryGetOne<TournamentRankData>()?.PlayerRank;
        fetch();
    }

    protected override void update()
    {
        if (Model?.TryGetOne<TournamentRankData>()?.PlayerRank is { } now && now != place)
        {
            // A rank that turns up where none was known is only remembered. Going from "12" to
            // "11" fetches again.
            var wasKnown = !string.IsNullOrEmpty(place);
            place = now;

            if (wasKnown)
            {
                fetch();
            }
        }
    }

    private void fetch()
    {
        if (Model is not null && Object.ActiveInHierarchy)
        {
            // Stopping the earlier task keeps a late answer from overwriting the newer one,
            // perhaps with another tournament's standings.
            fetching?.Stop();
            fetching = StartTask(get(Model));
        }
    }

    private IEnumerator get(IDComponent<TournamentID> model)
    {
        var tournament = VantrelTournamentUtil.FindDefinition(model.ID);
        var round = VantrelTournamentTimeUtil.GetRoundToDisplay(tournament);

        if (tournament?.TournamentType == TournamentV2TournamentTypes.Qualifier)
        {
            var qualifiers = new GetQualifiersForTournamentCommand(model.ID, round!.RoundID!);
            yield return qualifiers;
            show(new TournamentStandingsData(null, null, qualifiers.TournamentStandings));
            yield break;
        }

        // Those in a bracket are seen there.
        var isBracket = round?.SynchronousData is { MaxSize: > 0, PairingStrategy: not TournamentV2SynchronousPairingStrategies.Swiss };
        // With a bracket of 16, places 1 to 16 are left out of both lists.
        var skipTop = isBracket ? round!.SynchronousData!.MaxSize : 0;
        var cut = tournament is null ? 0 : VantrelTournamentTimeUtil.GetNextRoundCutSize(tournament);
        var around = new GetPlayerRankAndSurroundingStandingsCommand(model.ID, playerAndSurroundingTopToGet - 1, playerAndSurroundingBelowToGet - 1, skipTop);
        // The list reaches past the cut, so that those just below it are seen. With the default
        // counts, a cut of 32 asks for 32 + 5 - 1 = 36, while a cut of 8 gives 12 and the 20
        // stand.
        var top = new GetTopStandingsForTournamentCommand(
            model.ID, Math.Max(topRankedCountToGet, cut > 0 ? cut + playerAndSurroundingBelowToGet - 1 : 0), skipTop);
        yield return new ExecuteParallel(around, top);
        show(new TournamentStandingsData(top.TournamentStandings, around.TournamentStandings, null));
    }

    private void show(TournamentStandingsData standings) => leaderboardProvider.Data = new DataComposition(standings);
}
