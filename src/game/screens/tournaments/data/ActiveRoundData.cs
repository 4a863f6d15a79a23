namespace vantrel.tournaments.data;

/// <summary>Whether a round is the one to show now.</summary>
public sealed class ActiveRoundData : VersionedDataComponent
{
    public bool IsActive
    {
        get;
        set => change(ref field, value);
    }
}
