using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.effects.marks;

/// <summary>Lets a mark shine while its unit attacks and nobody blocks it: what it has in mind happens when it gets through.</summary>
public sealed class PlaymatInfiltrateTokenEffect : VersionedSubscriber<EntityComponent>
{
    [Authored]
    private SceneObject shine = null!;

    private AttackEffects fights = null!;

    protected override ulong version => fights.Version;

    protected override void start() => fights = AnimationMatchData.Find().AttackEffects;

    protected override void dirtyUpdate() => shine.SetActive(fights.IsAttacking(Model!.EntityID) && !fights.IsBlocked(Model.EntityID));
}
