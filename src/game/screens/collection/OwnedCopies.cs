using vantrel.cards.data;
using vantrel.decks.edit;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.engine.drawing;

namespace vantrel.collection;

/// <summary>Shows below a card how many copies the player has of those that a deck can have, and marks it while it is new.</summary>
public sealed class OwnedCopies : Subscriber<ArchetypeComponent>
{
    /// <summary>One for each copy.</summary>
    [Authored]
    private Panel[] bars = [];

    [Authored]
    private Color owned;

    [Authored]
    private Color missing;

    /// <summary>The card, which is pale as long as the player has none, but for whoever looks at it.</summary>
    [Authored]
    private Still face = null!;

    [Authored]
    private Color pale;

    [Authored]
    private Text words = null!;

    [Authored]
    private SceneObject newMark = null!;

    private Collection collection = null!;
    private LocalCollectionViewProvider? views;
    private ulong shownVersion;
    private bool isPale;

    /// <summary>Whether the player is on the card, and wants to read it.</summary>
    public bool IsLookedAt
    {
        get;
        set
        {
            field = value;
            tintFace();
        }
    }

    private ulong version => collection.Version + Versions.Of(views) + L.Version;

    protected override void start()
    {
        collection = Collection.Find();
        views = Finder.TryFind<LocalCollectionViewProvider>();
    }

    protected override void modelChanged() => show();

    protected override void update()
    {
        if (Model is not null && shownVersion != version)
        {
            show();
        }
    }

    private void show()
    {
        shownVersion = version;
        var count = collection.GetTotalCount(Model!.ArchetypeID);

        for (var i = 0; i < bars.Length; i++)
        {
            bars[i].Tint = i < count ? owned : missing;
        }

        var isFree = new CardTypeData(Model).IsFreeMana;
        isPale = !isFree && count == 0;
        words.Value = isFree ? L.LT("collection.copies.free")
            : count > SetCards.Playset ? L.LT("collection.copies.extra", SetCards.Playset, count - SetCards.Playset)
            : L.LT("collection.copies", SetCards.Playset, count);
        Array.ForEach(bars, bar => bar.Object.SetActive(!isFree));
        tintFace();
        newMark.SetActive(views.Exists() && views.IsNew(AccountCollectionViewModel.Name, Model));
    }

    private void tintFace() => face.Tint = isPale && !IsLookedAt ? pale : Color.White;
}
