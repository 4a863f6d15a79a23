using vrk.core.loader;
using vrk.engine.content;
using vrk.engine.drawing;
using vrk.engine.sound;

namespace vantrel.content;

/// <summary>The file in the project of a content editor that has a thing, by its name and kind.</summary>
public sealed class VantrelAssetDatabaseNameFormatter : AssetNameFormatter
{
    private const string folder = "Assets/content/OnDemandContent/";

    private static readonly (Type Kind, string Ending)[] endings =
    [
        (typeof(SoundClip), ".wav"),
        (typeof(Component), ".xml"),
        (typeof(SceneObject), ".xml"),
        (typeof(Material), ".mat"),
        (typeof(Picture), ".png"),
        (typeof(RawFile), ".txt"),
    ];

    public override string Format(string asset, Type assetType) =>
        folder + asset + Array.Find(endings, ending => ending.Kind.IsAssignableFrom(assetType)).Ending;
}
