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

    /// <summary>The card, which is pale as long as the player has none.</summary>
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
        words.Value = isFree ? L.LT("collection.copies.free")
            : count > SetCards.Playset ? L.LT("collection.copies.extra", SetCards.Playset, count - SetCards.Playset)
            : L.LT("collection.copies", SetCards.Playset, count);
        Array.ForEach(bars, bar => bar.Object.SetActive(!isFree));
        face.Tint = isFree || count > 0 ? Color.White : pale;
        newMark.SetActive(views.Exists() && views.IsNew(AccountCollectionViewModel.Name, Model));
    }
}
