using System.Collections;
using vantrel.leagues;
using vantrel.preferences;
using vrk.core.settings.prefs;

namespace vantrel.match.end;

/// <summary>Keeps the player's places in the highest league as a match begins, so that its end can tell what it has changed.</summary>
public sealed class RememberMasterRanks : Command
{
    /// <summary>Null for ladders without places.</summary>
    public static IntPrefDefinition? Of(VantrelLeagues league) => league switch
    {
        VantrelLeagues.Draft => Prefs.Instance.MasterDraftRankAtMatchStart,
        VantrelLeagues.Constructed => Prefs.Instance.MasterConstructedRankAtMatchStart,
        VantrelLeagues.Expedition => Prefs.Instance.MasterExpeditionRankAtMatchStart,
        _ => null,
    };

    protected override IEnumerator execute()
    {
        foreach (var (league, _) in Leaderboards.All)
        {
            GetUserLeagueRank? request = null;

            if (Finder.TryFind(out LeagueProvider? leagues) && leagues.Initialized && leagues.GetCurrentTier(league).League == League.Master)
            {
                request = new GetUserLeagueRank(league);
                yield return request;
            }

            // A place of an earlier season is none.
            Of(league)!.Set(request?.Rank ?? -1);
        }
    }
}
