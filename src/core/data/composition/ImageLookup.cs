namespace vrk.core.data.composition;

/// <summary>Gives a data object its picture, by name.</summary>
public abstract class ImageLookup : VersionedDataComponent
{
    public string? ImageName => imageName();

    public override string ToString() => $"{GetType().Name} - {imageName()}";

    protected abstract string? imageName();
}
