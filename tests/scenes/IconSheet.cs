using vrk.core.binding.instantiation;
using vrk.engine.art;
using vrk.engine.drawing;

namespace vantrel.scenes;

/// <summary>Shows all icons that there are, each with its name.</summary>
public sealed class IconSheet : Component
{
    /// <summary>It has an <see cref="Icon"/> and a <see cref="Text"/> below it.</summary>
    [Authored]
    private SceneObject sample = null!;

    protected override void OnCreated()
    {
        // Those of texts are others by another name.
        foreach (var name in Icons.Names.Where(static name => !name.StartsWith("TextIcons/", StringComparison.Ordinal)))
        {
            var copy = InstantiateUtil.Instantiate(sample, Transform, zeroTransform: true);
            copy.GetComponentInChildren<Icon>()!.Symbol = name;
            copy.GetComponentInChildren<Text>()!.Value = name;
        }
    }
}
