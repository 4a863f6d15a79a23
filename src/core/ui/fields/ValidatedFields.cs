using vrk.core.data;
using vrk.engine.animation;
using vrk.engine.ui;

namespace vrk.core.ui.fields;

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

/// <summary>Tells the <see cref="Animator"/> on its object whether what the player entered is still being checked, and whether it is in order.</summary>
public sealed class AsyncValidatedEntryAnimator : VersionedSubscriber<AsyncValidationState>
{
    [Authored]
    private string awaitingValidationAnimBool = "AwaitingValidation";

    [Authored]
    private string validatedAnimBool = "Validated";

    protected override void dirtyUpdate()
    {
        var animator = this.GetComponentOrThrow<Animator>();
        animator.SetBool(awaitingValidationAnimBool, Model!.AwaitingValidation);
        animator.SetBool(validatedAnimBool, Model.Validated);
    }
}

/// <summary>Lets the button on its object be used once none of its fields is empty.</summary>
public sealed class RequiredInputButton : Component
{
    [Authored]
    private InputField[] fields = [];

    private Button button = null!;

    protected override void OnStarted()
    {
        button = this.GetComponentOrThrow<Button>();

        foreach (var field in fields)
        {
            field.OnChanged.AddListener(evaluate);
        }

        evaluate("");
    }

    protected override void OnDestroyed()
    {
        foreach (var field in fields)
        {
            if (field.Exists())
            {
                field.OnChanged.RemoveListener(evaluate);
            }
        }
    }

    private void evaluate(string changed) => button.Interactable = Array.TrueForAll(fields, static field => field.Text.Length > 0);
}
