namespace vrk.core.ui.prompts;

/// <summary>
/// Connects the buttons and fields of a template with the prompt that it shows. The one who shows it hands the prompt to all
/// of them before the template opens.
/// </summary>
public class PromptBehaviour : Component
{
    private protected IPrompt? prompt { get; private set; }

    public void Initialize(IPrompt prompt)
    {
        this.prompt = prompt;
        initialize();
    }

    protected virtual void initialize()
    {
    }
}

/// <inheritdoc/>
/// <typeparam name="TPrompt">The prompts for which the template is made. Any other raises an exception.</typeparam>
public class PromptBehaviour<TPrompt> : PromptBehaviour
    where TPrompt : class, IPrompt
{
    /// <summary>Null as long as there is none.</summary>
    public TPrompt? Prompt => (TPrompt?)prompt;
}

/// <summary>For a button that closes a prompt without an answer.</summary>
public class DismissablePromptBehaviour : PromptBehaviour<IDismissablePrompt>
{
    public void Event_Dismiss() => Prompt!.Dismiss();
}

/// <summary>For buttons that each give an answer.</summary>
public class ResolvablePromptBehaviour<TResult> : PromptBehaviour<IResolvablePrompt<TResult>>
{
    public void Event_Resolve(TResult result) => Prompt!.Resolve(result);
}

/// <inheritdoc cref="ResolvablePromptBehaviour{TResult}"/>
public class ChoicePromptBehaviour<TChoice> : PromptBehaviour<IChoicePrompt<TChoice>>
{
    public void Event_Resolve(TChoice choice) => Prompt!.Resolve(choice);
}

// Templates name classes without type arguments.

public class IntResolvablePromptBehaviour : ResolvablePromptBehaviour<int>;

public class BoolResolvablePromptBehaviour : ResolvablePromptBehaviour<bool>;

public class StringResolvablePromptBehaviour : ResolvablePromptBehaviour<string>;

public class IntChoicePromptBehaviour : ChoicePromptBehaviour<int>;

public class BoolChoicePromptBehaviour : ChoicePromptBehaviour<bool>;

public class StringChoicePromptBehaviour : ChoicePromptBehaviour<string>;
