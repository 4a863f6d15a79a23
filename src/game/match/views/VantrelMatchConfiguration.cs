namespace vantrel.match.views;

/// <summary>How a card of a match is shown in one frame.</summary>
public sealed class VantrelMatchConfiguration : VantrelConfiguration
{
    public VantrelMatchConfiguration()
        : base(includeGray: true, simpleMode: false)
    {
    }

    private VantrelMatchConfiguration(VantrelMatchConfiguration other)
        : base(other) => (Hintable, OpponentInteracting, tintColor) = (other.Hintable, other.OpponentInteracting, other.tintColor);

    /// <summary>Whether the card may be marked as one that can be chosen.</summary>
    public bool Hintable { get; set; }

    public bool OpponentInteracting { get; set; }

    /// <summary>Light that is added to the card; null leaves it as it is.</summary>
    public Color? tintColor { get; set; }

    public override DataComponent Clone() => new VantrelMatchConfiguration(this);

    internal override void Reset()
    {
        base.Reset();
        (Hintable, OpponentInteracting, tintColor) = (true, false, null);
    }
}
