namespace vantrel.match.views;

/// <summary>How much colour an item has lost: 0 is all of it there.</summary>
public sealed class GrayConfig : DataComponent
{
    public float Gray { get; set; }
}
