using System.Collections;
using vantrel.match.state;
using vrk.core.match.commands;
using vrk.core.match.messages;

namespace vantrel.match.end;

/// <summary>Shows how one game of several has ended. The next one follows in the same match.</summary>
[method: MessageCommandConstructor]
public sealed class EndMatchGame(MatchGameEnded message) : Command
{
    protected override IEnumerator execute()
    {
        var match = Finder.FindOrThrow<CurrentMatch>();
        match.StartEndingAnimation();

        if (match.FindLoser(message.LoserMap) is { } loser)
        {
            foreach (var step in new AnimateGameEndCommand(loser.EntityID))
            {
                yield return step;
            }
        }

        match.GameEnded(message.GameID!);
        match.SidedeckData?.GetOne<WinLossData>().UpdateWinners(message.WinnerList);
        yield return null;
    }
}
