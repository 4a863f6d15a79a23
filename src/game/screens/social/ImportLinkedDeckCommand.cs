/*
 * Imports a deck list in steps that each may end the command: it refuses during a match, then asks
 * whether there is room for another deck, then hands the list to the open deck editor or builds
 * the deck from any other scene.
 */
using System.Collections;
using vantrel.deckEditor;
using vantrel.decks.commands;
using vantrel.decks.text;
using vantrel.navigation;
using vantrel.prompts;

namespace vantrel.social;

/// <summary>Makes a deck that somebody has sent one of the player's own, wherever they are.</summary>
/// <param name="deckToImport">Its list.</param>
public sealed class ImportLinkedDeckCommand(string deckToImport) : Command
{
    protected override IEnumerator execute()
    {
        var scene = VtrScenesUtil.GetCurrentVtrScene();

        if (scene == VtrScenes.Playmat)
        {
            yield return tell("social.linkeddeck.import.failed.playmat.body");
            yield break;
        }

        var room = new CanImportDeckCommand(deckToImport);
        // Has to run to its end before CanImportDeck is read.
        yield return room;

        if (!room.CanImportDeck)
        {
            // Without room the player is led to their decks, unless they are there already, and is
            // told the reason afterwards.
            if (scene != VtrScenes.DeckBuilderDeckSelect)
            {
                yield return new EndorseSceneTransition().ThenMaybe(new SceneTransition(VtrScenes.DeckBuilderDeckSelect));
            }

            yield return tell("social.linkeddeck.import.failed.maxdecks.body");
            yield break;
        }

        if (scene == VtrScenes.DeckBuilder)
        {
            Finder.FindOrThrow<DeckEditScene>().ImportLinkedDeck(deckToImport);
        }
        else
        {
            yield return new BuildImportedDeck(deckToImport);
        }
    }

    private static DisplayVantrelPrompt tell(string key) => new(VantrelModalScope.Session, new OkPrompt(key));
}
