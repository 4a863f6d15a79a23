using vantrel.match.views;
using vrk.core.match;
using vrk.core.rendering;

namespace vantrel.match.effects;

/// <summary>On a template that only chooses another one, by how its target is shown and who controls it.</summary>
public sealed class SelectByControlled : Component
{
    /// <summary>For units on the board.</summary>
    [Authored]
    private Effects token = new();

    [Authored]
    private Effects card = new();

    [Authored]
    private Effects avatar = new();

    /// <param name="player1">The player themselves.</param>
    /// <param name="target">Whom the effect is for.</param>
    /// <param name="configuration">How it is shown.</param>
    public SceneObject GetPrefab(EntityComponent? player1, DataComposition target, VisibilityConfiguration configuration)
    {
        var entity = target.TryGetOne<EntityComponent>();
        var effects = EntityUtil.IsPlayer(entity) ? avatar
            : configuration is VantrelMatchConfiguration { Mode: not DisplayMode.Detailed } ? token
            : card;
        return EntityUtil.ControlledBy(entity, player1) ? effects.Player1 : effects.Player2;
    }

    public sealed class Effects
    {
        [Authored]
        public SceneObject Player1 = null!;

        [Authored]
        public SceneObject Player2 = null!;
    }
}
