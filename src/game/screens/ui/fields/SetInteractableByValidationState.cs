using vantrel.data;
using vrk.engine.ui;

namespace vantrel.ui.fields;

/// <summary>Lets the control on its object be used while its data is in order, and tells whether it is.</summary>
public sealed class SetInteractableByValidationState : VersionedSubscriber<ValidationState>
{
    [Authored]
    public SceneEvent<bool> OnValidationStateChange { get; } = new();

    protected override void dirtyUpdate()
    {
        this.GetComponentOrThrow<Selectable>().Interactable = Model!.Validated;
        OnValidationStateChange.Invoke(Model.Validated);
    }
}
