namespace vantrel.collection;

/// <summary>How many cards of a set the player has.</summary>
public sealed class SetProgress(int owned, int all) : DataComponent
{
    public int Owned => owned;

    public int All => all;
}
