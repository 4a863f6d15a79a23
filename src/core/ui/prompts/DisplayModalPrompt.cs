using System.Collections;

namespace vrk.core.ui.prompts;

/// <summary>Shows a prompt and ends when it was answered.</summary>
public class DisplayModalPrompt<TPrompt>(TPrompt prompt) : Command
    where TPrompt : IPrompt
{
    public TPrompt Prompt { get; } = prompt;

    protected override IEnumerator execute()
    {
        yield return Finder.FindOrThrow<IModalPrompter<TPrompt>>().Prompt(Prompt);
    }
}

/// <summary>The same in one part of the game. Where nobody shows prompts there it ends at once, and the prompt has no answer.</summary>
public class DisplayScopedModalPrompt<TScopes, TPrompt>(TScopes scope, TPrompt prompt) : Command
    where TScopes : struct, Enum
    where TPrompt : IPrompt
{
    public TScopes Scope { get; } = scope;

    public TPrompt Prompt { get; } = prompt;

    protected override IEnumerator execute()
    {
        if (ScopedModalPrompterFinder<TScopes>.FindPrompterForScope<TPrompt>(Scope) is { } prompter)
        {
            yield return prompter.Prompt(Prompt);
        }
        else
        {
            Log.Error(
                $"No such prompter exists with scope {Scope} for displaying prompt type {typeof(TPrompt).FullName} in scene {Engine.Current.Scenes.Current.Name}");
        }
    }
}
