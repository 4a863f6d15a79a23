using vrk.core.account;

namespace vantrel.match.state;

/// <summary>How many games of the match each player has won.</summary>
public sealed class WinLossData : VersionedDataComponent
{
    private readonly Dictionary<AccountID, int> winnerMap = [];

    public IReadOnlyDictionary<AccountID, int> WinnerMap => winnerMap;

    /// <summary>Counts a game for each. Whoever has won several is named as often.</summary>
    public void UpdateWinners(IEnumerable<AccountID> winners)
    {
        foreach (var winner in winners)
        {
            winnerMap[winner] = winnerMap.GetValueOrDefault(winner) + 1;
        }

        markDirty();
    }
}
