namespace vantrel.context;

/// <summary>Whether the player has confirmed what a screen shows.</summary>
public sealed class PlayerAcknowledgementState : VersionedDataComponent
{
    public bool Acknowledged
    {
        get;
        set => change(ref field, value);
    }
}
