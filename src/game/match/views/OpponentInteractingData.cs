namespace vantrel.match.views;

/// <summary>Tells the views of an item whether the opponent is doing something with it just now.</summary>
public sealed class OpponentInteractingData : VersionedDataComponent
{
    private bool opponentInteracting;

    public bool OpponentInteracting
    {
        get => opponentInteracting;
        set
        {
            if (opponentInteracting != value)
            {
                opponentInteracting = value;
                markDirty();
            }
        }
    }

    public override string ToString() => $"OpponentInteractionState - {OpponentInteracting}";
}
