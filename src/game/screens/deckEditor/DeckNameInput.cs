using vantrel.decks.edit;
using vantrel.decks.model;
using vrk.engine.ui;

namespace vantrel.deckEditor;

/// <summary>The field in which players name the deck.</summary>
public sealed class DeckNameInput : VersionedSubscriber<DeckName>
{
    private InputField input = null!;

    /// <summary>Takes over what the player is still writing.</summary>
    public void UpdateDeckNameFromInput() => Event_OnEndEdit(input.FinalText);

    public void Event_OnEndEdit(string text)
    {
        if (Model is null || text == Model.Name)
        {
            return;
        }

        Model.Name = text;

        // It may be called as before, where that is no name.
        input.SetQuietly(Model.Name);
        Model.GetOne<OpenDeck>().UnsavedChanges = true;
    }

    protected override void start()
    {
        input = this.GetComponentOrThrow<InputField>();
        input.Limit = DeckConstants.DeckNameCharacterLimit;
        input.OnEndEdit.AddListener(Event_OnEndEdit);
    }

    protected override void dirtyUpdate()
    {
        input.Interactable = Model!.AllowEdit;
        input.SetQuietly(Model.Name);
    }
}
