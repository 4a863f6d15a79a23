namespace vantrel.data;

/// <summary>A picture that is given by name.</summary>
public sealed class BasicImage(string? image = null) : ImageLookup
{
    private string? image = image;

    public void SetImage(string? name)
    {
        if (image != name)
        {
            image = name;
            markDirty();
        }
    }

    protected override string? imageName() => image;
}
