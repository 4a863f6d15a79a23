using vrk.core.util;

namespace vantrel.match.effects.conditions;

/// <summary>Shows one effect for the whole board as long as the condition beside it holds.</summary>
public sealed class SingleEntitylessEffect : Component
{
    [Authored]
    private PersistedEffect effect = null!;

    private MatchPhaseCondition condition = null!;
    private PersistedEffect? effectInstance;

    protected override void OnCreated() => condition = this.GetComponentOrThrow<MatchPhaseCondition>();

    protected override void OnFrame()
    {
        var applies = condition.Applies();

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
}
