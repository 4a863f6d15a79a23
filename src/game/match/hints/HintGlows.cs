using vantrel.match.views;
using vrk.core.match;
using vrk.core.pooling;

namespace vantrel.match.hints;

/// <summary>The lights around cards, units and players. Each stays with its card as long as it is wanted in every frame.</summary>
/// <param name="place">What they lie in.</param>
/// <param name="card">The template for whole cards.</param>
/// <param name="unit">The template for units on the board.</param>
/// <param name="player">The template for players.</param>
public sealed class HintGlows(Transform place, HintGlow card, HintGlow unit, HintGlow player)
{
    private readonly PrefabPool<HintGlow> cards = new(card, place, maxSize: 16);
    private readonly PrefabPool<HintGlow> units = new(unit, place, maxSize: 24);
    private readonly PrefabPool<HintGlow> players = new(player, place, maxSize: 2);
    private readonly Dictionary<EntityComponent, Shown> shown = [];

    public void Show(EntityComponent entity, VantrelMatchConfiguration configuration, Color color, float scale)
    {
        var pool = EntityUtil.IsPlayer(entity) ? players : configuration.Mode == DisplayMode.Simple ? units : cards;

        if (shown.TryGetValue(entity, out var light) && light.Pool != pool)
        {
            release(entity, light);
            light = null;
        }

        if (light is null)
        {
            shown.Add(entity, light = new Shown(pool, pool.Request(place)));
        }

        light.Glow.Show(configuration.Transform, color, scale);
        light.Frame = Time.Frame;
    }

    /// <summary>Puts those away that nobody wanted in this frame.</summary>
    public void RemoveOld()
    {
        foreach (var (entity, light) in shown)
        {
            if (light.Frame != Time.Frame)
            {
                release(entity, light);
            }
        }
    }

    public void Clear()
    {
        foreach (var (entity, light) in shown)
        {
            release(entity, light);
        }
    }

    private void release(EntityComponent entity, Shown light)
    {
        shown.Remove(entity);

        if (light.Glow.Exists())
        {
            light.Pool.Release(light.Glow);
        }
    }

    private sealed class Shown(PrefabPool<HintGlow> pool, HintGlow glow)
    {
        public PrefabPool<HintGlow> Pool => pool;

        public HintGlow Glow => glow;

        /// <summary>When it was last wanted.</summary>
        public int Frame { get; set; }
    }
}
