using System.Collections;

namespace vrk.core.ui.prompts;

/// <summary>Shows prompts, one after the other.</summary>
public interface IModalPrompter
{
    bool IsPrompting { get; }

    IPrompt? CurrentPrompt { get; }
}

/// <inheritdoc/>
public interface IModalPrompter<in TPrompt> : IModalPrompter
    where TPrompt : IPrompt
{
    /// <summary>A task that ends when the prompt was answered and is gone from the screen.</summary>
    IEnumerator Prompt(TPrompt prompt);
}

/// <summary>Serves a part of the game, of which there may be several at once.</summary>
public interface IScopedModalPrompter<in TScopes> : IModalPrompter
    where TScopes : struct, Enum
{
    bool HandlesScope(TScopes scope);
}
