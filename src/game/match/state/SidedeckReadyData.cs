using vrk.core.account;

namespace vantrel.match.state;

/// <summary>Which players have their decks ready for the next game of a match.</summary>
public sealed class SidedeckReadyData : VersionedDataComponent
{
    private readonly HashSet<AccountID> readyPlayers = [];

    public IReadOnlySet<AccountID> ReadyPlayers => readyPlayers;

    public void ReadyPlayer(AccountID player)
    {
        readyPlayers.Add(player);
        markDirty();
    }

    public void UnreadyPlayer(AccountID player)
    {
        readyPlayers.Remove(player);
        markDirty();
    }
}
