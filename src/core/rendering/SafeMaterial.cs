using vrk.engine.drawing;

namespace vrk.core.rendering;

/// <summary>Changes how the piece on its object looks, without an effect on others that share its material.</summary>
public sealed class SafeMaterial : Component
{
    private Visual piece = null!;

    public Material Material => piece.OwnMaterial;

    /// <summary>What an image shows; null for nothing.</summary>
    public Picture? MainTexture
    {
        set => piece.GetComponentOrThrow<Image>().Picture = value;
    }

    /// <summary>Multiplies with the piece's own colours.</summary>
    public Color Color
    {
        set => piece.Tint = value;
    }

    protected override void OnCreated() => piece = this.GetComponentOrThrow<Visual>();
}

/// <summary>Finds the own material of a piece.</summary>
public static class MaterialInstanceCacheExtention
{
    /// <summary>The own material of a piece whose object has a <see cref="rendering.SafeMaterial"/>.</summary>
    public static Material SafeMaterial(this SceneObject thing) => thing.GetComponentOrThrow<SafeMaterial>().Material;

    /// <inheritdoc cref="SafeMaterial(SceneObject)"/>
    public static Material SafeMaterial(this Component thing) => thing.Object.SafeMaterial();
}
