using vantrel.server.accounts;
using vantrel.server.matches.live;
using vantrel.server.quests;

namespace vantrel.server.situations;

/// <summary>One win away from the end of each quest and from the card of the week, and their next match is nearly won.</summary>
internal sealed class QuestsNearlyDone : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        Quests.Begin(account, ("win-three", 2), ("deck Rainy Season", 4), ("play-ten", 9));
        var today = Calendar.DayOf(Calendar.FirstDayOf(account));
        CardOfTheWeek.SetWins(account, CardOfTheWeek.WeekOf(today, today), CardOfTheWeek.WinsNeeded - 1);
        PreparedMatch.SetNext(account, MatchSituation.OneAttackFromWinning);
    }
}
