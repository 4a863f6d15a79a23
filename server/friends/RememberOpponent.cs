using vantrel.server.accounts;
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

    public override bool IsForEveryMatch => true;

    public override void Follow(Played played, VantrelGameCompleted told)
    {
        if (played.IsAgainstComputer)
        {
            return;
        }

        var opponent = played.Game.Players[1 - played.Seat];
        played.Change(attributesOf(opponent.AccountID, opponent.Name));
    }

    /// <summary>The player has met somebody in a situation.</summary>
    public static void Begin(Account account, Guid opponent, string name) => account.Write(attributesOf(opponent, name));

    private static GameAttribute[] attributesOf(Guid opponent, string name) => [new(lastOpponent, opponent), new(lastOpponentName, name)];
}
