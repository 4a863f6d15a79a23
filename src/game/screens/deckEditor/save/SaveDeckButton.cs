using vantrel.decks.edit;
using vantrel.decks.formats;
using vrk.core.collection;
using vrk.core.ui.tooltips;

namespace vantrel.deckEditor.save;

/// <summary>Saves the deck and leads back. It shows beforehand whether the deck can be played as it is, and why not.</summary>
public sealed class SaveDeckButton : VersionedSubscriber<OpenDeck>
{
    /// <summary>For a deck that can be played.</summary>
    [Authored]
    private SceneObject LegalButton = null!;

    /// <summary>For any other.</summary>
    [Authored]
    private SceneObject IllegalButton = null!;

    /// <summary>Says why it can't.</summary>
    [Authored]
    private StringTooltipSource Reasons = null!;

    [Authored]
    private DeckNameInput DeckName = null!;

    private DeckEditScene scene = null!;

    protected override ulong version =>
        base.version + Collection.Find().Version + scene.Model.InProgressVersion + Model!.GetOne<DeckFormatData>().Version + L.Version;

    public void Save()
    {
        if (Model is { IsSaving: false, IsLeaving: false })
        {
            DeckName.UpdateDeckNameFromInput();
            Model.Leave(saves: true);
        }
    }

    protected override void start() => scene = Finder.FindOrThrow<DeckEditScene>();

    protected override void dirtyUpdate()
    {
        LegalButton.SetActive(Model!.IsLegal);
        IllegalButton.SetActive(!LegalButton.ActiveSelf);
        Reasons.TooltipString = ValidationError.Explain(Model.Faults);
    }
}
