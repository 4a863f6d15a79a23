using System.Collections;
using vantrel.decks.edit;
using vantrel.decks.formats;
using vantrel.decks.model;
using vrk.core.collection;

namespace vantrel.deckEditor.save;

/// <summary>Saves the deck and leads back. It shows beforehand whether the deck can be played as it is.</summary>
public sealed class SaveDeckButton : VersionedSubscriber<DeckSave>
{
    /// <summary>For a deck that can be played.</summary>
    [Authored]
    private SceneObject LegalButton = null!;

    /// <summary>For any other.</summary>
    [Authored]
    private SceneObject IllegalButton = null!;

    [Authored]
    private DeckNameInput DeckName = null!;

    private DeckEditScene scene = null!;

    protected override ulong version =>
        base.version + Collection.Find().Version + scene.Model.InProgressVersion + Model!.GetOne<DeckFormatData>().Version;

    public void Save()
    {
        if (DeckEditContext.Find() is { IsSaving: false, Completed: false } edit)
        {
            DeckName.UpdateDeckNameFromInput();
            StartTask(save(edit));
        }
    }

    protected override void start() => scene = Finder.FindOrThrow<DeckEditScene>();

    protected override void dirtyUpdate()
    {
        LegalButton.SetActive(scene.IsLegal);
        IllegalButton.SetActive(!LegalButton.ActiveSelf);
    }

    private IEnumerator save(DeckEditContext edit)
    {
        if (Model!.UnsavedChanges)
        {
            var save = new SaveDeck(scene.Model, edit);
            yield return save.WithBlockingInputContext();
            var warnings = new ShowDeckWarnings(scene.Model, save.Validation);
            yield return warnings;

            if (!save.Success || warnings.Cancelled)
            {
                yield break;
            }

            if (scene.Model.IsPlayersOwn && save.Validation.All(static result => result.Valid))
            {
                Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().SetPreferredDeck(
                    Model.GetOne<DeckFormatData>().DeckFlavor ?? DeckFormatData.DefaultDeckFlavor, save.OutputID!);
            }
        }

        edit.Complete(forceSkip: true);
    }
}
