using vrk.core.decks;

namespace vantrel.decks.edit;

/// <summary>
/// What the screen on which a deck is built and the command that opened it tell each other. It stands in the context object
/// <see cref="ContextName"/> from the opening on until the player has left.
/// </summary>
/// <param name="isNewDeck">Whether the deck had no cards when the screen opened.</param>
public sealed class DeckEditContext(bool isNewDeck) : DataComponent
{
    public const string ContextName = "DeckEditContext";

    /// <summary>While this is true the deck takes no changes: what comes back from the server replaces it.</summary>
    public bool IsSaving;

    public readonly bool IsNewDeck = isNewDeck;

    /// <summary>What the server hasn't answered; null if it has answered all.</summary>
    public DeckSaveRequest? UnansweredSave { get; set; }

    /// <summary>The player wants to leave.</summary>
    public bool Completed { get; private set; }

    /// <summary>Nobody has to be asked whether they may.</summary>
    public bool ForceSkipSceneChangeEndorsement { get; private set; }

    public static DeckEditContext? Find() => context.ContextObjectUtil.GetContextObjectByComponent<DeckEditContext>(ContextName);

    public void Complete(bool forceSkip) => (Completed, ForceSkipSceneChangeEndorsement) = (true, forceSkip);

    /// <summary>The player stays.</summary>
    public void Reset() => Completed = ForceSkipSceneChangeEndorsement = false;
}
