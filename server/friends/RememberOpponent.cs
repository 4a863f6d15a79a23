using vantrel.server.conversations;
using vantrel.server.matches.aftermath;
using vantrel.server.matches.messages;
using vantrel.server.wire;

namespace vantrel.server.friends;

/// <summary>Players can ask the one against whom they have just played to be friends.</summary>
internal sealed class RememberOpponent : Aftermath
{
    private const int lastOpponent = 401300;
    private const int lastOpponentName = 401301;

    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (played.IsAgainstComputer)
        {
            return;
        }

        var opponent = played.Game.Players[1 - played.Seat];
        played.Change(new GameAttribute(lastOpponent, opponent.AccountID), new GameAttribute(lastOpponentName, opponent.Name));
    }
}
