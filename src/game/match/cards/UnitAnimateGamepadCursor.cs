using vantrel.cards;
using vantrel.match.state;
using vrk.core.match;

namespace vantrel.match.cards;

/// <summary>Hides what shows that the player is at a unit, by keys or a gamepad, while it fights.</summary>
public sealed class UnitAnimateGamepadCursor : Subscriber<EntityComponent>
{
    [Authored]
    private SceneObject doinkerArrow = null!;

    private AnimationMatchData match = null!;
    private Phases? lastPhase;

    protected override void start() => match = AnimationMatchData.Find();

    /// <summary>Views of units are used again for others.</summary>
    protected override void modelChanged() => lastPhase = null;

    protected override void update()
    {
        if (Model is not null && match.Initialized && match.CurrentPhase is var phase && phase != lastPhase)
        {
            lastPhase = phase;
            doinkerArrow.SetActive(phase != Phases.FightPhase || !match.AttackEffects.IsAttacking(Model.EntityID));
        }
    }
}
