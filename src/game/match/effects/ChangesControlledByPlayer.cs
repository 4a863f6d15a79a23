using System.Globalization;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match;
using vrk.engine.animation;

namespace vantrel.match.effects;

/// <summary>
/// Tells the animator beside it of each change of one attribute of the cards that a player controls. With the key 123 that is the trigger
/// "123Changed", and the integers "123Value" and "123Delta".
/// </summary>
public sealed class ChangesControlledByPlayer : Component
{
    [Authored]
    private Player player;

    /// <summary>The attribute's key.</summary>
    [Authored]
    private int attributeName;

    private Animator animator = null!;
    private AttributeModificationRegistrar changes = null!;
    private string changed = "";
    private string value = "";
    private string delta = "";

    protected override void OnStarted()
    {
        var key = attributeName.ToString(CultureInfo.InvariantCulture);
        (changed, value, delta) = (key + "Changed", key + "Value", key + "Delta");
        animator = Object.GetComponent<Animator>()!;
        changes = Finder.FindOrThrow<AttributeModificationRegistrar>();
        changes.ListenForChangesOfType(attributeName, handleChange);
    }

    protected override void OnDestroyed()
    {
        if (changes.Exists())
        {
            changes.UnListenForChangesOfType(attributeName, handleChange);
        }
    }

    private void handleChange(EntityID entity, BaseAttribute attribute, object? before)
    {
        var match = AnimationMatchData.Find();

        if (!EntityUtil.ControlledBy(match.Entities?.Find(entity), player == Player.Player1 ? match.Player1Entity : match.Player2Entity))
        {
            return;
        }

        if (attribute.ObjectValue is int now)
        {
            animator.SetInteger(value, now);
            animator.SetInteger(delta, now - (before as int? ?? 0));
        }

        animator.SetTrigger(changed);
    }
}
