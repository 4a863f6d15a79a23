using System.Collections;
using System.Globalization;
using vantrel.leagues.messages;
using vrk.core.errors;

namespace vantrel.leagues;

/// <summary>Asks the server for the season. It ends with the session, or after ten seconds.</summary>
public sealed class GetLeagueDates : Command, IFailable
{
    /// <summary>In seconds.</summary>
    private const float patience = 10;

    /// <summary>The season's name, dates and prizes; null if there was no answer.</summary>
    public DataComposition? LeagueDates { get; private set; }

    public ErrorInfo Status => LeagueDates is null ? CoreErrors.UNEXPECTED_EXCEPTION : ErrorInfo.NONE;

    protected override IEnumerator execute()
    {
        var request = new WriteToSessionAndAwaitResponse<VantrelLeagueInfo>(SessionProvider.Find(), new VantrelRequestLeagueInfo());
        yield return request.InterruptAfter(patience);

        if (request.Response is { } info)
        {
            var own = string.Create(CultureInfo.InvariantCulture, $"leaderboards.season{info.Season}.seasonformat");
            LeagueDates = new DataComposition(
                new BasicName(L.LT(
                    L.TryLocalize(own, out _) ? own : "leaderboards.seasoncountdown.seasonformat", info.Season.ToString(CultureInfo.CurrentCulture))),
                new LeagueDurationData(info.Start, info.End),
                new LeagueRankRewardConfigurationData(info.RewardConfiguration));
        }
    }
}
