namespace vrk.core.ui.prompts;

/// <summary>Finds the service that shows prompts for a part of the game. They come and go with scenes, so each call looks anew.</summary>
public static class ScopedModalPrompterFinder<TScopes>
    where TScopes : struct, Enum
{
    public static IModalPrompter? FindPrompterForScope(TScopes scope) =>
        Finder.FindAll<IScopedModalPrompter<TScopes>>().Find(prompter => prompter.HandlesScope(scope));

    public static IModalPrompter<TPrompt>? FindPrompterForScope<TPrompt>(TScopes scope)
        where TPrompt : IPrompt =>
        (IModalPrompter<TPrompt>?)Finder.FindAll<IScopedModalPrompter<TScopes>>()
            .Find(prompter => prompter is IModalPrompter<TPrompt> && prompter.HandlesScope(scope));
}
