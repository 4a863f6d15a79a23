/*
 * Asks the board conditions on its own object each frame and keeps one copy of an effect in the
 * scene while they all hold. The conditions are collected once, on creation.
 */
namespace vantrel.match.effects.conditions;

/// <summary>Shows one effect for the whole board as long as all conditions beside it hold.</summary>
public sealed class SingleEntitylessEffect : Component
{
    private readonly List<BoardCondition> conditions = [];

    [Authored]
    private PersistedEffect effect = null!;

    private PersistedEffect? effectInstance;

    protected override void OnCreated() => Object.GetComponents(conditions);

    protected override void OnFrame()
    {
        var applies = allApply();

        // A copy that has gone by itself is replaced in the next frame if the conditions still
        // hold.
        if (applies && !effectInstance.Exists())
        {
            effectInstance = effect.Copy(Transform);
        }
        else if (!applies && effectInstance.Exists())
        {
            effectInstance.SelfDestruct();
            effectInstance = null;
        }
    }

    private bool allApply()
    {
        foreach (var condition in conditions)
        {
            if (!condition.Applies())
            {
                return false;
            }
        }

        // Without any conditions the effect shows all the time.
        return true;
    }
}
