using vrk.core.attributes;

namespace vantrel.data;

/// <summary>A description that is an attribute, in the player's language.</summary>
public sealed class DescriptionFromAttribute(LiveAttribute<LocalizableText> attr) : DescriptionLookup
{
    public override ulong Version => base.Version + attr.Version;

    public override DataComponent Clone() => new DescriptionFromAttribute(attr);

    protected override string? description() => attr.Value?.DisplayText;
}
