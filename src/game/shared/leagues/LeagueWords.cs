/*
 * Fills two texts whenever the model changes. Both are written at once from what is known already;
 * for a player in Master, showPlace then asks the server and overwrites the second text when the
 * answer comes.
 */
using System.Collections;
using System.Globalization;
using vrk.engine.drawing;

namespace vantrel.leagues;

/// <summary>Says how the player stands, and how many wins the next step takes; in the highest league, the player's place there.</summary>
public sealed class LeagueWords : Subscriber<LeagueStatusData>
{
    /// <summary>What a win brings.</summary>
    public const int WinValue = 20;

    [Authored]
    private Text? rank;

    [Authored]
    private Text? next;

    protected override void modelChanged()
    {
        var (info, tier) = (Model!.Status, Model.Tier);
        write(rank, tier.DisplayName);
        // With 250 points and the next step at 300, 50 / 20 is 2.5, so 3 wins are shown. The text
        // is empty above the highest step (null) and when no steps are known (Default).
        write(next, info.IsInPlacement
            ? L.LT("league.placement", info.GamesPlayed, info.GamesPlayed + info.GamesToPlay)
            : LeagueProvider.Find().GetTiers(Model.League).NextTierForScore(info.NewScore) is { } above && above != LeagueTier.Default
                ? L.LT("league.next", ((int)Math.Ceiling((above.Score - info.NewScore) / WinValue)).ToString(CultureInfo.CurrentCulture), above.DisplayName)
                : "");

        if (next.Exists() && tier.League == League.Master)
        {
            StartTask(showPlace(Model));
        }
    }

    private IEnumerator showPlace(LeagueStatusData shown)
    {
        var request = new GetUserLeagueRank(shown.League);
        yield return request;

        // The model may have changed during the request, and a late answer must not overwrite the
        // newer one's text.
        if (request.Rank is { } place && Model == shown)
        {
            write(next, L.LT("league.place", L.Amount(place)));
        }
    }

    private static void write(Text? text, string words)
    {
        if (text.Exists())
        {
            text.Value = words;
        }
    }
}
