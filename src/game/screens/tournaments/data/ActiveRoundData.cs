namespace vantrel.tournaments.data;

/// <summary>Whether a round is the one to show now.</summary>
public sealed class ActiveRoundData : VersionedDataComponent
{
    private bool isActive;

    public bool IsActive
    {
        get => isActive;
        set
        {
            markDirty();
            isActive = value;
        }
    }
}
