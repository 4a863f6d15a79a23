using vrk.engine.drawing;

namespace vrk.core.rendering.looks;

/// <summary>Gives a value of the shader by chance, the same to all of its pictures, so that not everything looks alike.</summary>
public sealed class RandomShaderFloat : Component
{
    [Authored]
    private string shaderProperty = "amount";

    [Authored]
    private Visual[] renderers = [];

    [Authored]
    private float min;

    [Authored]
    private float max = 1;

    protected override void OnStarted()
    {
        var value = float.Lerp(min, max, Random.Shared.NextSingle());

        foreach (var renderer in renderers)
        {
            renderer.OwnMaterial.Set(shaderProperty, value);
        }
    }
}
