using System.Globalization;
using vrk.core.input.presses;
using vrk.engine.animation;

namespace vrk.core.animation;

/// <summary>Lets scene events switch parameters of the <see cref="Animator"/> on its object.</summary>
public sealed class AnimateBool : Component
{
    private Animator animator => this.GetComponentOrThrow<Animator>();

    public void SetOn(string parameter) => animator.SetBool(parameter, true);

    public void SetOff(string parameter) => animator.SetBool(parameter, false);

    public void Toggle(string parameter) => animator.SetBool(parameter, !animator.GetBool(parameter));
}

/// <summary>Keeps a bool of the animator on its object on while an attribute of its data is true.</summary>
public sealed class AnimateBoolWithAttribute : AttributeRenderer
{
    [Authored]
    private string propertyName = "BoolProperty";

    protected override void Render(object? attrValue) => this.GetComponentOrThrow<Animator>().SetBool(propertyName, attrValue is true);
}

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

/// <summary>Fires a trigger of the animator beside it when the player clicks on its object.</summary>
public sealed class TriggerOnClick : Component
{
    [Authored]
    public string TriggerName { get; set; } = "";

    protected override void OnCreated() => Transform.AddListener<ClickedEvent>(trigger);

    protected override void OnDestroyed() => Transform.RemoveListener<ClickedEvent>(trigger);

    private void trigger(ClickedEvent raised) => this.GetComponentOrThrow<Animator>().SetTrigger(TriggerName);
}
