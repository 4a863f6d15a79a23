using vantrel.match.views;
using vrk.core.rendering;
using vrk.core.ui.layout;
using vrk.core.ui.space;

namespace vantrel.match.board;

/// <summary>Places cards as the layout on its object wants them, by the room that their views take.</summary>
public sealed class ListCardArea : CardArea
{
    /// <summary>The cards that are laid out.</summary>
    private readonly List<DataComposition> localCards = [];
    private readonly List<Bounds> items = [];
    private readonly List<GlobalTransform> cachedGlobals = [];

    [Authored]
    private bool ignoreCardsInMotion;

    private LayoutArea layoutArea = null!;

    /// <summary>How the cards are shown whose room is asked for.</summary>
    private VantrelConfiguration mockConfig = null!;
    private FixedLayoutSettings? fixedLayoutSettings;

    /// <summary>How many free places come before the cards.</summary>
    private int firstPlace;
    private ulong cardsVersion;
    private ulong? cachedLayoutVersion;
    private GlobalTransform cachedPlace;

    public enum FillDirection
    {
        /// <summary>The free places come first.</summary>
        Front,
        Back,
    }

    /// <summary>From the next change of its cards on, there are at least so many places.</summary>
    public void SetFixedLayout(FixedLayoutSettings settings) => fixedLayoutSettings = settings;

    protected override void awake()
    {
        layoutArea = this.GetComponentOrThrow<LayoutArea>();
        mockConfig = new DataComposition().Add(new VantrelConfiguration(includeGray: false, simpleMode: true) { Mode = cardMode });
    }

    protected override void cardsReplaced() => cardsVersion = 0;

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards, IVersionedList<DataComposition> all)
    {
        if (cardsVersion != all.Version)
        {
            cardsVersion = all.Version;
            measure(all);
        }

        var place = new GlobalTransform(Transform);

        if (cachedLayoutVersion != layoutArea.Version || !cachedPlace.Approximately(place))
        {
            (cachedLayoutVersion, cachedPlace) = (layoutArea.Version, place);
            cachedGlobals.Clear();

            foreach (var slot in layoutArea.Transforms)
            {
                cachedGlobals.Add(slot.ToGlobal(Transform));
            }
        }

        for (var i = 0; i < localCards.Count; i++)
        {
            var card = config(cards, localCards[i]);

            if (!ignoreCardsInMotion || card.MotionData!.AtRest)
            {
                (card.Transform, card.Show) = (cachedGlobals[firstPlace + i], ShowCards);
                configure(card, localCards[i]);
            }
        }
    }

    private void configure(VantrelConfiguration card, DataComposition data)
    {
        if (card is VantrelMatchConfiguration)
        {
            card.Mode = cardMode;
        }
        else
        {
            card.Mode = DisplayMode.Detailed;

            if (data.TryGetOne(out GrayConfig? gray))
            {
                card.GrayConfig!.Gray = gray.Gray;
            }
        }

        if (card.MOZConfig is { } enlarged)
        {
            applyMOZConfig(enlarged);
        }
    }

    private void measure(IVersionedList<DataComposition> all)
    {
        localCards.Clear();

        for (var i = 0; i < all.Count; i++)
        {
            if (all[i] is not { } card)
            {
                Log.Error($"ListCardArea: Child at index {i} is null!", this);
            }
            else if (!isTemporary(card))
            {
                localCards.Add(card);
                items.Add(manager.PrefabProvider.GetBoundsForData(card, mockConfig));
            }
        }

        firstPlace = 0;

        if (fixedLayoutSettings is { } settings && settings.ItemCount > localCards.Count)
        {
            var free = settings.ItemCount - localCards.Count;
            firstPlace = settings.Direction == FillDirection.Front ? free : 0;
            var room = manager.PrefabProvider.GetBoundsForData(settings.MockItemData, mockConfig);
            items.InsertRange(firstPlace > 0 ? 0 : items.Count, Enumerable.Repeat(room, free));
        }

        layoutArea.SetItems(items);
        items.Clear();
    }

    /// <summary>Keeps places free for cards that are still to come.</summary>
    /// <param name="ItemCount">How many places there are at least.</param>
    /// <param name="Direction">At which end they are free.</param>
    /// <param name="MockItemData">A card that takes as much room as one of those to come.</param>
    public sealed record FixedLayoutSettings(int ItemCount, FillDirection Direction, DataComposition MockItemData);
}
