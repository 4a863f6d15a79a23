/*
 * Asks for the player's own standing at once when there is a model, then again after each
 * interval, and writes the rank into the TournamentRankData beside the model's ID, where other
 * components read it.
 */
using System.Collections;
using System.Globalization;
using vantrel.tournaments.data;
using vrk.core.data;
using vrk.core.ids;

namespace vantrel.tournaments.standings;

/// <summary>Keeps the player's place in the standings up to date.</summary>
public sealed class UpdateTournamentRankPeriodically : Subscriber<IDComponent<TournamentID>>
{
    /// <summary>In seconds.</summary>
    [Authored]
    private float updateInterval = 30;

    private float updateTimer;

    protected override void update()
    {
        if (updateTimer <= 0 && Model is not null)
        {
            // Set before the request starts, so the interval runs from one request to the next,
            // however long an answer takes.
            updateTimer = updateInterval;
            StartTask(refresh(Model));
        }

        updateTimer -= Time.UnscaledDelta;
    }

    private static IEnumerator refresh(IDComponent<TournamentID> model)
    {
        var request = new GetPlayerRankAndSurroundingStandingsCommand(model.ID, above: 0, below: 0, skipTop: 0);
        yield return request;

        // With no standing in the answer, the rank already known is kept.
        foreach (var (place, player) in request.TournamentStandings.Take(1))
        {
            model.GetOne<TournamentRankData>().PlayerRank = player.DisplayRank ?? place.ToString(CultureInfo.CurrentCulture);
        }
    }
}
