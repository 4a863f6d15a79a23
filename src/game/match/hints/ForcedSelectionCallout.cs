using vrk.core.match;

namespace vantrel.match.hints;

/// <summary>Some have to be chosen before anything else. Their light beats three times when the player wants something else.</summary>
internal sealed class ForcedSelectionCallout
{
    /// <summary>In seconds.</summary>
    private const float duration = 1.2f;

    private readonly HashSet<EntityID> calling = [];
    private double since = double.NegativeInfinity;

    public void Begin(IReadOnlyList<EntityID> these)
    {
        calling.Clear();
        calling.UnionWith(these);
        since = Time.Now;
    }

    /// <summary>How much an entity calls at this moment, from 0 to 1.</summary>
    public float StrengthOf(EntityComponent entity)
    {
        var part = (float)(Time.Now - since) / duration;
        return part < 1 && calling.Contains(entity.EntityID) ? MathF.Abs(MathF.Sin(part * 3 * MathF.PI)) : 0;
    }
}
