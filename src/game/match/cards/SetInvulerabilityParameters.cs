using vantrel.cards;
using vrk.engine.animation;

namespace vantrel.match.cards;

/// <summary>Tells the animator beside it what cannot harm a unit, as far as it shows that.</summary>
public sealed class SetInvulerabilityParameters : VersionedSubscriber<InvulerabilityData>
{
    private static readonly (Invulnerability Kind, int Parameter)[] parameters =
        Array.ConvertAll(Enum.GetValues<Invulnerability>(), static kind => (kind, Animator.HashOf($"InvulerableTo{kind}")));

    private Animator animator = null!;

    protected override void start() => animator = this.GetComponentOrThrow<Animator>();

    protected override void dirtyUpdate()
    {
        foreach (var (kind, parameter) in parameters)
        {
            if (animator.HasParameter(parameter))
            {
                animator.SetBool(parameter, Model!.Contains(kind));
            }
        }
    }
}
