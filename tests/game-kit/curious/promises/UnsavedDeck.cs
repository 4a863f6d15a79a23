using vantrel.deckEditor;
using vantrel.deckEditor.save;
using vantrel.decks.edit;
using vantrel.navigation;
using vrk.core.decks;

namespace vantrel.testing.curious.promises;

/// <summary>What a player has changed in a deck and not saved is never gone without a question.</summary>
internal sealed class UnsavedDeck : Promise
{
    /// <summary>That of the saved decks while there were changes; null if there are none.</summary>
    private ulong? version;

    /// <summary>For how many more steps the answer to the question counts: it takes a moment to leave, and longer if there are other questions.</summary>
    private int answered;

    private bool isGone;

    public override IEnumerable<string> Press(Sight sight)
    {
        answered = CommandRegistry.IsRunning<ValidateDeckBuilderExit>() ? 2 : answered;
        return [];
    }

    public override IEnumerable<string> After(HeadlessGame game)
    {
        // Until the server has answered all is as before.
        if (CommandRegistry.IsRunning<SaveDeck>())
        {
            yield break;
        }

        // They have left it.
        Checks += version is not null && !isGone && Hands.Screen != VtrScenes.DeckBuilder ? 1 : 0;

        if (Hands.Screen == VtrScenes.DeckBuilder)
        {
            // That of a run isn't among the player's.
            var isOwn = Finder.TryFind(out DeckEditScene? scene) && scene.Model.IsPlayersOwn;
            (version, isGone) = (isOwn && OpenDeck.Find() is { UnsavedChanges: true } ? Decks.Find().Version : null, false);
            answered -= CommandRegistry.IsRunning<EndorseSceneTransition>() ? 0 : 1;
        }
        else if (version is not null && answered <= 0 && version == Decks.Find().Version)
        {
            // Whoever was led away has it saved only now.
            if (isGone)
            {
                version = null;
                yield return "a deck is gone that was never saved";
            }

            isGone = true;
        }
        else
        {
            version = null;
        }
    }
}
