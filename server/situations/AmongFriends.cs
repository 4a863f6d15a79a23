using vantrel.server.accounts;
using vantrel.server.friends;

namespace vantrel.server.situations;

/// <summary>
/// Knows all who are played by the computer: one asks to be friends, one has sent a deck, and wants to play soon. The last match was against a friend.
/// </summary>
internal sealed class AmongFriends : Situation
{
    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        account.SetNote(Companions.KnowsAll, false);
        account.SetNote(Companions.AreLively, true);
        var last = new Companion("Madame Sleet") { Deck = null! };
        RememberOpponent.Begin(account, last.ID, last.Name);
    }
}
