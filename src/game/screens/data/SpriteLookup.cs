using vrk.engine.drawing;

namespace vantrel.data;

/// <summary>Gives a data object its picture, wherever that comes from.</summary>
public abstract class SpriteLookup : VersionedDataComponent
{
    public Picture? Image => image();

    public override string ToString() => image() is var picture && picture.Exists() ? $"Sprite - {picture.Name}" : "Sprite - No Image";

    protected abstract Picture? image();
}
