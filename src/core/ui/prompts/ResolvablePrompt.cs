namespace vrk.core.ui.prompts;

/// <summary>Ends with a value.</summary>
public class ResolvablePrompt<TResult> : IResolvablePrompt<TResult>
{
    public virtual bool Resolved { get; private set; }

    public virtual TResult? Result { get; private set; }

    public virtual void Resolve(TResult result) => resolve(result);

    /// <summary>Takes the answer. Subclasses that refuse some leave the base out.</summary>
    protected virtual void resolve(TResult result)
    {
        Result = result;
        Resolved = true;
    }
}
