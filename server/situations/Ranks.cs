using vantrel.server.accounts;
using vantrel.server.leagues;
using vantrel.server.matches.live;
using vantrel.server.quests;

namespace vantrel.server.situations;

/// <summary>Has a rank, and their next match is nearly won.</summary>
/// <param name="score">In ranked matches.</param>
/// <param name="monthsAgo">When they have last played.</param>
internal abstract class RankedPlayer(int score, int monthsAgo = 0) : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        var lastPlayed = Calendar.FirstDayOf(account).AddMonths(-monthsAgo);

        // Whichever deck they choose.
        foreach (var league in (ReadOnlySpan<string>)["Constructed", "Expedition"])
        {
            Leagues.Set(account, league, new Standing { Season = Season.Of(lastPlayed).Number, Score = score, Previous = score, IsPlaced = true });
            account.Write(Leagues.LastPlayed(league, lastPlayed));
        }

        PreparedMatch.SetNext(account, MatchSituation.OneAttackFromWinning);
    }
}

internal sealed class OneWinFromGold() : RankedPlayer(590);

/// <summary>Was in the highest league but one when the last season ended.</summary>
internal sealed class SeasonOver() : RankedPlayer(960, monthsAgo: 1);

internal sealed class Master() : RankedPlayer(1260);
