using vantrel.data;
using vrk.engine.animation;

namespace vantrel.ui.fields;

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
