using vrk.core.data.composition;

namespace vantrel.context;

/// <summary>Whether the player has confirmed what a screen is about.</summary>
public sealed class PlayerAcknowledgementState : VersionedDataComponent
{
    public bool Acknowledged
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                markDirty();
            }
        }
    }
}
