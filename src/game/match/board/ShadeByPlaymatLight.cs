using vrk.engine.drawing;

namespace vantrel.match.board;

/// <summary>Has something that stands on the board look as the light there makes it.</summary>
public sealed class ShadeByPlaymatLight : Component
{
    [Authored]
    private Still face = null!;

    /// <summary>Deeper where the light casts it.</summary>
    [Authored]
    private Still shadow = null!;

    private PlaymatLight? light;
    private int shownVersion;
    private int shownSide;

    protected override void OnStarted() => light = Finder.TryFind(out PlaymatLightingController? lighting) ? lighting.PlaymatLight : null;

    protected override void OnLateFrame()
    {
        if (!light.Exists())
        {
            return;
        }

        var depth = Transform.Position.Z;

        if (light.Version != shownVersion || Math.Sign(depth) != shownSide)
        {
            (shownVersion, shownSide) = (light.Version, Math.Sign(depth));
            face.Tint = light.TintAt(depth);
            shadow.Tint = Color.White with { A = 0.6f + (0.4f * light.ShadowStrength) };
        }
    }
}
