namespace vantrel.decks.edit;

/// <summary>Whether the deck has changes that the server doesn't know yet.</summary>
public sealed class DeckSave : VersionedDataComponent
{
    private readonly EditDeckProvider? editDeckProvider = Finder.TryFind<EditDeckProvider>();
    private bool unsavedChanges;

    public bool UnsavedChanges
    {
        get => unsavedChanges;
        set
        {
            if (editDeckProvider.Exists())
            {
                editDeckProvider.UnsavedChanges = value;
            }

            if (unsavedChanges != value)
            {
                unsavedChanges = value;
                markDirty();
            }
        }
    }
}
