/*
 * Rebuilds the rows under this object from scratch whenever new standings arrive. Qualifier
 * standings take precedence and are listed with a mark. Otherwise the best come first, followed by
 * those around the player whose places lie beyond them, with a placeholder or divider where places
 * are missing. Rows for players go through add, which may leave one out, while the other rows are
 * added directly.
 */
using System.Globalization;
using vantrel.cards.archetypes;
using vantrel.data;
using vantrel.leagues;
using vantrel.tournaments.data;
using vantrel.ui.lists;
using vrk.core.account;
using vrk.core.data;
using vrk.core.ids;
using vrk.core.switchboard;

namespace vantrel.tournaments.standings;

/// <summary>
/// Lists the standings: the best, and then the player with those next to them, unless they are among the best. Of a round from which some go on, it
/// lists these.
/// </summary>
public sealed class InstantiateTournamentStandingsList : Subscriber<TournamentStandingsData>
{
    private const string hidesUnknownRanks = "hidenonbountyemployeesfromleaderboard";

    private readonly ShownCopies rows = [];

    [Authored]
    private SceneObject row = null!;

    /// <summary>Stands where some are left out.</summary>
    [Authored]
    private SceneObject? divider;

    [Authored]
    private string placeholderRankKey = "leaderboards.ranked.placeholder";

    private AccountComponent account = null!;
    private bool hideNonBountyEmployeeEntries;

    protected override void modelChanged()
    {
        // Must be set before anything is listed, because isPlayer compares against it.
        account = AccountProvider.Find().Account;
        hideNonBountyEmployeeEntries = Finder.FindOrThrow<FeatureSwitchboard>().GetStatus(hidesUnknownRanks);
        rows.Clear();

        if (Model!.QualifierStandings is { } qualifiers)
        {
            listQualifiers(qualifiers);
        }
        else
        {
            listBest(Model.StandingsTopPlayers ?? [], Model.StandingsSurroundingPlayers ?? []);
        }
    }

    private void listQualifiers(SortedDictionary<int, TournamentMatchPlayerData> qualifiers)
    {
        foreach (var (place, player) in qualifiers)
        {
            add(place, player, qualified: true);
        }

        // A player who isn't among the qualifiers gets a row of their own at the end, with an
        // empty rank and no match data. With no qualifiers at all, nothing is added.
        if (qualifiers.Count > 0 && !qualifiers.Values.Any(isPlayer))
        {
            rows.Add(
                row, Transform,
                new DataComposition(new LeaderboardRankData(""), new BasicName(L.LT(account.GetAttribute(VantrelAttributes.ScreenName).Value ?? ""))));
        }
    }

    private void listBest(SortedDictionary<int, TournamentMatchPlayerData> best, SortedDictionary<int, TournamentMatchPlayerData> around)
    {
        // Starts above 1 when a bracket was left out: if the first place is 17, the placeholder
        // covers "1" to "16". An empty list yields 0 and so no placeholder.
        if (best.Keys.FirstOrDefault() is > 1 and var first)
        {
            rows.Add(row, Transform, new DataComposition(
                new LeaderboardPlaceholderRankData("1", (first - 1).ToString(CultureInfo.CurrentCulture)), new BasicName(L.LT(placeholderRankKey))));
        }

        foreach (var (place, player) in best)
        {
            add(place, player, qualified: null);
        }

        // With no best, -1 lets through whatever place the surrounding players have.
        var last = best.Keys.LastOrDefault(-1);

        // If the best end at 20, a list starting at 21 or earlier follows on directly, and one
        // starting at 22 gets the divider. An empty list falls back to last and gets none.
        if (around.Keys.FirstOrDefault(last) > last + 1 && divider.Exists())
        {
            rows.Add(divider, Transform);
        }

        foreach (var (place, player) in around)
        {
            // The two lists may overlap. If the best end at 20 and the others run from 18 to 24,
            // only 21 to 24 are added here.
            if (place > last)
            {
                add(place, player, qualified: null);
            }
        }
    }

    private bool isPlayer(TournamentMatchPlayerData player) => account.AccountID.Equals(player.AccountID);

    private void add(int place, TournamentMatchPlayerData player, bool? qualified)
    {
        // While the switch is on, entries ranked "?" are dropped, except the player's own.
        if (hideNonBountyEmployeeEntries && player.DisplayRank == "?" && !isPlayer(player))
        {
            return;
        }

        // The row gets its own copy, so the object in the standings isn't put into the row's
        // composition.
        var data = (TournamentMatchPlayerData)player.Clone();
        rows.Add(row, Transform, new DataComposition(
            new LeaderboardRankData(player.DisplayRank ?? place.ToString(CultureInfo.CurrentCulture), qualified),
            new BasicName(player.DisplayName),
            new BasicImage(player.AvatarImage),
            new IDComponent<AccountID>(player.AccountID!),
            data));
    }
}
