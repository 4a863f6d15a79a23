using vrk.engine.ui;

namespace vantrel.context;

/// <summary>Lets the player use the control beside it only once they have confirmed what the screen shows, or only until then.</summary>
public sealed class SetInteractableByPlayerAcknowledgementContext : Component
{
    [Authored]
    private string contextName = "";

    [Authored]
    private bool interactableWhileAcknowledged;

    private Selectable selectable = null!;

    protected override void OnCreated() => selectable = this.GetComponentOrThrow<Selectable>();

    protected override void OnFrame()
    {
        if (ContextObjectUtil.GetContextObjectByComponent<PlayerAcknowledgementState>(contextName) is { } state)
        {
            selectable.Interactable = state.Acknowledged == interactableWhileAcknowledged;
        }
    }
}
