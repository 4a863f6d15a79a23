using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.effects;

/// <summary>On a template that only chooses another one: for all of the board, or for the half of one player.</summary>
public sealed class SelectAoE : Component
{
    [Authored]
    private SceneObject fullAoE = null!;

    [Authored]
    private SceneObject player1 = null!;

    [Authored]
    private SceneObject player2 = null!;

    public SceneObject GetPrefab(DataComposition target)
    {
        var (match, entity) = (AnimationMatchData.Find(), target.TryGetOne<EntityComponent>());
        return entity == match.Entities?.Playmat ? fullAoE
            : EntityUtil.ControlledBy(entity, match.Player1Entity) ? player1
            : player2;
    }
}
