namespace vantrel.decks.model;

/// <summary>Whether the player is at the market of the deck that they build. Views are told each time that it is set.</summary>
public sealed class ConjureToggleStatus : VersionedDataComponent
{
    private bool toggled;

    public bool Toggled
    {
        get => toggled;
        set
        {
            toggled = value;
            markDirty();
        }
    }

    public override DataComponent Clone() => new ConjureToggleStatus { Toggled = toggled };
}
