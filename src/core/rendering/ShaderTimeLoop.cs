using vrk.engine.drawing;

namespace vrk.core.rendering;

/// <summary>
/// Gives the effect of the piece on its object a time of its own, "_SafeTime", which runs from 0 to <see cref="loopTo"/> and begins
/// anew. So it stays exact however long the game runs, and pieces that share a material need not move in step. It stands still while
/// the game does.
/// </summary>
public class ShaderTimeLoop : Component
{
    private const string safeTimeName = "_SafeTime";

    /// <summary>Of the effect's numbers, the one that takes the place of <see cref="duration"/>, if it has it.</summary>
    [Authored]
    private string durationOverrideName = "";

    /// <summary>In seconds.</summary>
    [Authored]
    private float duration = 1;

    [Authored]
    private float loopTo = 1;

    [Authored]
    private bool randomizeStart;

    private Visual piece = null!;
    private Material? material;

    /// <summary>The time within the loop.</summary>
    private float safeTime;

    protected virtual float frameTime => Time.Delta;

    public void OverrideDuration()
    {
        if (durationOverrideName.Length > 0 && piece.OwnMaterial.Has(durationOverrideName))
        {
            duration = piece.OwnMaterial.GetNumber(durationOverrideName);
        }
    }

    protected override void OnEnabled()
    {
        piece = this.GetComponentOrThrow<Visual>();
        safeTime = randomizeStart ? Random.Shared.NextSingle() * duration : safeTime;
    }

    protected override void OnFrame()
    {
        if (material != piece.OwnMaterial)
        {
            material = piece.OwnMaterial;
            OverrideDuration();
        }

        safeTime = (safeTime + frameTime) % duration;
        material.Set(safeTimeName, valueAt(safeTime, duration, loopTo));
    }

    protected virtual float valueAt(float time, float length, float scale) => time / length * scale;
}

/// <summary>The same for what goes on while the game stands still. Here <c>loopTo</c> makes the loop's time run slower.</summary>
public sealed class ShaderUnscaledTimeLoop : ShaderTimeLoop
{
    protected override float frameTime => Time.UnscaledDelta;

    protected override float valueAt(float time, float length, float scale) => time / (length * scale);
}
