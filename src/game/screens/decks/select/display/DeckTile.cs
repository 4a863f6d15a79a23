using vantrel.decks.edit;
using vantrel.decks.model;
using vrk.core.decks;
using vrk.engine.drawing;

namespace vantrel.decks.select.display;

/// <summary>Shows a deck as players know it: by its picture and name, how large it is, and whether it is new.</summary>
public sealed class DeckTile : VersionedSubscriber<DeckComponent>
{
    [Authored]
    private Text title = null!;

    /// <summary>The key of what a deck is called that nobody has named.</summary>
    [Authored]
    private string unnamed = DeckName.UNNAMED;

    /// <summary>How many cards the deck has.</summary>
    [Authored]
    private Text? note;

    [Authored]
    private Art art = null!;

    [Authored]
    private SceneObject? news;

    /// <summary>Changes the picture of a deck that can't be played.</summary>
    [Authored]
    private Material? grey;

    /// <summary>A deck that can't be played is grey.</summary>
    public bool IsPlayable
    {
        set => art.Material = value ? null : grey;
    }

    protected override ulong version => base.version + Model!.GetOne<NameLookup>().Version + Model.GetOne<ImageLookup>().Version + L.Version;

    protected override void update()
    {
        base.update();

        if (news.Exists() && Model is not null && Finder.TryFind(out LocalDeckListViewState? seen))
        {
            // The mark of the chosen deck is in the same place.
            news.SetActive(!seen.HasDeckEverBeenSeen(Model.DeckID) && !Model.GetOne<DeckSelectData>().Selected);
        }
    }

    protected override void dirtyUpdate()
    {
        title.Quote(Model!.GetOne<NameLookup>().Name is { Length: > 0 } name ? name : L.LT(unnamed));
        art.Of = Model.GetOne<ImageLookup>().ImageName ?? "";

        if (note.Exists())
        {
            note.Value = DeckUtil.GetMainDeck(Model).Values.Sum() is > 0 and var size ? L.LT("decks.size", size) : "";
        }
    }
}
