using System.Collections;
using vantrel.deckEditor;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.select;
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
        yield return room;

        if (!room.CanImportDeck)
        {
            if (scene != VtrScenes.DeckBuilderDeckSelect)
            {
                yield return new EndorseSceneTransition().ThenMaybe(new SceneTransition(VtrScenes.DeckBuilderDeckSelect));
            }

            yield return tell("social.linkeddeck.import.failed.maxdecks.body");
            yield break;
        }

        switch (scene)
        {
            case VtrScenes.DeckBuilderDeckSelect:
                Finder.FindOrThrow<DeckSelectView>().ImportLinkedDeck(deckToImport);
                break;

            case VtrScenes.DeckBuilder:
                Finder.FindOrThrow<DeckEditScene>().ImportLinkedDeck(deckToImport);
                break;

            default:
                var editing = new EditDeck(
                    new DeckBuilderConfig(DeckBuilderConfig.Mode.Collection, deck: null, DeckFormatData.DefaultDeckFlavor), hasUnsavedChanges: true);
                CommandUtil.Execute(editing);
                yield return fillNewDeck(editing);
                break;
        }
    }

    private static DisplayVantrelPrompt tell(string key) => new(VantrelModalScope.Session, new OkPrompt(key));

    /// <summary>Unless the player can't leave the screen on which they are.</summary>
    private IEnumerator fillNewDeck(EditDeck editing)
    {
        DeckEditScene? editor;

        while (!Finder.TryFind(out editor) && !editing.Completed)
        {
            yield return null;
        }

        if (editor.Exists())
        {
            editor.ImportLinkedDeck(deckToImport);
        }
    }
}
