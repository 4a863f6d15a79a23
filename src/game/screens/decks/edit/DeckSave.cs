namespace vantrel.decks.edit;

/// <summary>Whether the deck has changes that the server doesn't know yet.</summary>
public sealed class DeckSave : VersionedDataComponent
{
    private readonly EditDeckProvider? editDeckProvider = Finder.TryFind<EditDeckProvider>();

    public bool UnsavedChanges
    {
        get;
        set
        {
            if (editDeckProvider.Exists())
            {
                editDeckProvider.UnsavedChanges = value;
            }

            change(ref field, value);
        }
    }
}
