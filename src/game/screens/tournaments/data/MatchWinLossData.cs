namespace vantrel.tournaments.data;

/// <summary>What came of a match for somebody.</summary>
/// <param name="won">Null while nobody has won.</param>
/// <param name="isByeMatch">Whether there was nobody to play.</param>
public sealed class MatchWinLossData(bool? won, bool isByeMatch) : DataComponent
{
    public bool? Won => won;

    public bool IsByeMatch => isByeMatch;
}
