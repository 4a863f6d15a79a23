using System.Globalization;
using vrk.engine.animation;

namespace vantrel.animation;

/// <summary>
/// Tells the animator on its object when a number among the attributes of its data changes. For the attribute 42 it pulls "42Changed" and
/// sets "42Value". What was there at first is no change.
/// </summary>
public sealed class AttributeTrigger : AttributeSubscriber<int?>
{
    private bool isKnown;

    protected override void modelChanged() => isKnown = false;

    protected override void dirtyUpdate()
    {
        if (isKnown)
        {
            var (animator, key) = (this.GetComponentOrThrow<Animator>(), untypedAttribute!.Name.ToString(CultureInfo.InvariantCulture));
            animator.SetInteger($"{key}Value", typedAttribute!.Value ?? 0);
            animator.SetTrigger($"{key}Changed");
        }

        isKnown = true;
    }
}
