using vantrel.deckEditor;

namespace vantrel.decks.edit.signals;

/// <summary>Decks of a draft are for that alone, so nobody chooses there.</summary>
public sealed class DeckEditorFixedFormatToggleButton : DeckFormatToggleButton
{
    [Authored]
    private string deckFlavor = "";

    public override string DeckFlavor
    {
        get => deckFlavor;
        set => deckFlavor = value;
    }

    protected override void start()
    {
        base.start();

        if (Finder.TryFind(out DeckEditScene? scene))
        {
            this.SetActive(scene.SelectedMode != DeckBuilderConfig.Mode.Draft);
        }
    }
}
