using vrk.core.attributes;

namespace vantrel.cards.data;

/// <summary>The name of a card's picture, which is an attribute.</summary>
public sealed class ImageData(LiveAttribute<string> image) : ImageLookup
{
    public override ulong Version => image.Version;

    public override DataComponent Clone() => new ImageData(image);

    public override string ToString() => $"ImageData - Image: {image.Value}";

    protected override string? imageName() => image.Value;
}
