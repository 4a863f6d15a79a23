namespace vrk.core.attributes;

/// <summary>A condition on the attributes of an object.</summary>
public sealed record AttributePredicate
{
    [JsonName("attributeMask")]
    public AttributeMask? attributeMask { get; init; }

    [JsonName("maskOperator")]
    public string? maskOperator { get; init; }
}
