using vrk.core.input.presses;
using vrk.engine.animation;

namespace vantrel.animation;

/// <summary>Fires a trigger of the animator beside it when the player clicks on its object.</summary>
public sealed class TriggerOnClick : Component
{
    [Authored]
    public string TriggerName { get; set; } = "";

    protected override void OnCreated() => Transform.AddListener<ClickedEvent>(trigger);

    protected override void OnDestroyed() => Transform.RemoveListener<ClickedEvent>(trigger);

    private void trigger(ClickedEvent raised) => this.GetComponentOrThrow<Animator>().SetTrigger(TriggerName);
}
