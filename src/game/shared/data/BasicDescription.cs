namespace vantrel.data;

/// <summary>A description that is given as it is shown.</summary>
public sealed class BasicDescription(string? descriptionString) : DescriptionLookup
{
    private string? descriptionString = descriptionString;

    public void SetDescription(string? text)
    {
        descriptionString = text;
        markDirty();
    }

    protected override string? description() => descriptionString;
}
