namespace vantrel.data;

/// <summary>As <see cref="ValidationState"/>, where finding out takes a while. Until then nothing is in order.</summary>
public class AsyncValidationState(bool validated = false, bool awaitingValidation = false) : ValidationState(validated)
{
    private bool awaitingValidation = awaitingValidation;

    public virtual bool AwaitingValidation
    {
        get => awaitingValidation;
        set
        {
            awaitingValidation = value;
            markDirty();
        }
    }

    public override bool Validated
    {
        get => !awaitingValidation && base.Validated;
        set => base.Validated = value;
    }
}
