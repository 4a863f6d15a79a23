namespace vantrel.data;

/// <summary>A description in the player's language.</summary>
public sealed class LocalizedDescription(LocalizableText? descriptionString) : DescriptionLookup
{
    private LocalizableText? descriptionString = descriptionString;

    public void SetDescription(LocalizableText? text)
    {
        descriptionString = text;
        markDirty();
    }

    public override string ToString() =>
        $"{base.ToString()} - ID: {descriptionString?.ID}; Value: '{descriptionString?.DisplayText}'";

    protected override string? description() => descriptionString?.DisplayText;
}
