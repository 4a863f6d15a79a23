using vrk.core.ui.prompts;

namespace vantrel.prompts;

/// <summary>Has a template that is known by its tags. Subclasses say how it is answered.</summary>
public abstract class PrefabPrompt(IEnumerable<string> tags, DataComposition? data) : IPromptWithData, IPrefabPrompt
{
    public virtual DataComposition PromptData { get; } = data ?? new DataComposition(0);

    public virtual bool Resolved { get; private protected set; }

    public virtual IEnumerable<string> PrefabLookupTags { get; } = [.. tags];
}

/// <summary>Shows the player something until they close it.</summary>
public class DismissablePrefabPrompt(IEnumerable<string> tags, DataComposition? data = null) : PrefabPrompt(tags, data), IDismissablePrompt
{
    public DismissablePrefabPrompt(string tag, DataComposition? data = null)
        : this([tag], data)
    {
    }

    public virtual void Dismiss() => Resolved = true;
}

/// <summary>Ends with a value.</summary>
public class ResolvablePrefabPrompt<TResult>(string tag, DataComposition? data) : PrefabPrompt([tag], data), IResolvablePrompt<TResult>
{
    public virtual TResult? Result { get; private set; }

    public virtual void Resolve(TResult result)
    {
        Result = result;
        Resolved = true;
    }
}

/// <summary>Ends with one of several choices.</summary>
public class ChoicePrefabPrompt<TResult>(string tag, IEnumerable<TResult> choices, DataComposition? data)
    : ResolvablePrefabPrompt<TResult>(tag, data), IChoicePrompt<TResult>
{
    public virtual IEnumerable<TResult> ValidChoices { get; } = choices;
}
