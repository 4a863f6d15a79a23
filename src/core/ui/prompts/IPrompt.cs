namespace vrk.core.ui.prompts;

/// <summary>
/// A question to the player, with the answer that it got. Whoever shows it looks once per frame whether it is answered;
/// whoever asked reads the answer afterwards.
/// </summary>
public interface IPrompt
{
    /// <summary>Whether it was answered or closed. Once it is, it stays so.</summary>
    bool Resolved { get; }
}

/// <summary>The player can close it without an answer.</summary>
public interface IDismissablePrompt : IPrompt
{
    void Dismiss();
}

/// <summary>Lets others be shown on top of it; all else waits until it is answered.</summary>
public interface IYieldablePrompt : IPrompt
{
    bool YieldsTo(IPrompt otherPrompt);
}

public interface IResolvablePrompt<TResult> : IPrompt
{
    /// <summary>The answer, or the type's default until there is one.</summary>
    TResult? Result { get; }

    void Resolve(TResult result);
}

public interface IChoicePrompt<TChoice> : IResolvablePrompt<TChoice>
{
    /// <summary>What the player is offered. Other answers count too, such as that of a button that closes the question.</summary>
    IEnumerable<TChoice> ValidChoices { get; }
}

/// <summary>Brings the data that the views of its template show.</summary>
public interface IPromptWithData : IPrompt
{
    DataComposition PromptData { get; }
}
