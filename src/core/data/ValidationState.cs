namespace vrk.core.data;

/// <summary>Whether what a data object holds is in order.</summary>
public class ValidationState : VersionedDataComponent
{
    private bool validated;

    public ValidationState()
        : this(false)
    {
    }

    public ValidationState(bool validated)
    {
        this.validated = validated;
        markDirty();
    }

    public virtual bool Validated
    {
        get => validated;
        set
        {
            validated = value;
            markDirty();
        }
    }
}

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
