using vrk.core.archetypes;

namespace vrk.core.decks.tracker;

/// <summary>
/// Keeps count of the cards of the player's deck, as those who watch the player would: what it began with, what is left, what has gone. A
/// service.
/// </summary>
public sealed class DeckTrackerProvider : Component, IVersionedModel
{
    private readonly VersionedList<DeckTrackerCardInPile> cards = [];
    private string? deckImage;
    private object? statistics;
    private TwitchDeckData? snapshot;
    private ulong snapshotVersion;
    private ulong version = 1;

    /// <summary>Set before any card is tracked.</summary>
    public IDeckTrackerSource DeckTrackerSource { get; set; } = null!;

    /// <summary>What viewers are to see. What they see of a <see cref="DeckDisplayMode.FullStatic"/> deck doesn't follow the match.</summary>
    public DeckDisplayMode DisplayMode
    {
        get;
        set
        {
            if (field != value)
            {
                field = value;
                MarkDirty();
            }
        }
    }

    /// <summary>Can add piles to what viewers see.</summary>
    public Action<Dictionary<string, List<DeckTrackerCard>>>? BuildAdditionalPiles { get; set; }

    public ReadOnlyVersionedList<DeckTrackerCardInPile> DeckList => cards.AsReadOnly;

    /// <summary>Found when somebody asks, for the deck as it was at first.</summary>
    public object DeckStatistics => statistics ??= DeckTrackerSource.DeckStatistics(DeckList);

    public ulong Version => cards.Version + version;

    public void MarkDirty() => version++;

    /// <summary>Begins with a whole deck.</summary>
    /// <param name="deck">The deck.</param>
    /// <param name="piles">Those that count; null for all.</param>
    public void SetDeckList(DeckComponent deck, IReadOnlyCollection<string>? piles)
    {
        Clear();
        deckImage = DeckTrackerSource.GetDeckImage(deck);

        foreach (var (name, pile) in deck.Piles.Where(pile => piles?.Contains(pile.Key) != false))
        {
            foreach (var (id, count) in pile)
            {
                if (track(id, name) is { } card)
                {
                    card.InitialCount = card.CurrentCount = card.InitialCount + count;
                }
            }
        }
    }

    public void Clear()
    {
        cards.Clear();
        (deckImage, snapshot, statistics) = (null, null, null);
    }

    /// <summary>Makes a pile have these cards at first, while its deck is being built.</summary>
    public void UpdateWith(IEnumerable<KeyValuePair<ArchetypeID, int>> counts, string pile, string? image)
    {
        var wanted = counts.ToArray();
        var isOther = image != deckImage;
        deckImage = image;

        for (var i = cards.Count - 1; i >= 0; i--)
        {
            if (cards[i].Pile == pile && !Array.Exists(wanted, card => card.Key.Equals(cards[i].Card.ArchetypeId)))
            {
                cards.RemoveAt(i);
                isOther = true;
            }
        }

        foreach (var (id, count) in wanted)
        {
            if ((find(id, pile) ?? add(id, pile)) is { } card && card.InitialCount != count)
            {
                card.InitialCount = count;
                isOther = true;
            }
        }

        if (isOther)
        {
            (snapshot, statistics) = (null, null);
            MarkDirty();
        }
    }

    /// <summary>Cards come into a pile.</summary>
    /// <param name="card">Which.</param>
    /// <param name="pile">The pile.</param>
    /// <param name="count">How many.</param>
    /// <param name="ignoreStatic">Whether that counts whatever viewers see.</param>
    public void AddCards(ArchetypeID card, string pile, int count, bool ignoreStatic = false) => move(card, pile, count, ignoreStatic);

    /// <summary>Cards leave a pile.</summary>
    /// <inheritdoc cref="AddCards"/>
    public void RemoveCards(ArchetypeID card, string pile, int count, bool ignoreStatic = false) => move(card, pile, -count, ignoreStatic);

    /// <summary>What viewers see now. It stays the same object until something changes.</summary>
    /// <param name="mode">What they are to see of the whole.</param>
    /// <param name="conversions">As what they see each pile.</param>
    /// <param name="modeOf">What they are to see of a pile.</param>
    public TwitchDeckData GetDeckForTwitch(
        DeckDisplayMode mode, IReadOnlyDictionary<string, TwitchPileDefinition> conversions, Func<string, DeckDisplayMode> modeOf)
    {
        if (snapshot is null || snapshotVersion != Version)
        {
            snapshot = mode is >= DeckDisplayMode.DrawnOnly and <= DeckDisplayMode.ComboLive ? see(mode, conversions, modeOf) : new TwitchDeckData();
            snapshotVersion = Version;
        }

        return snapshot;
    }

    /// <summary>The card with those of its numbers that the mode shows; null if there is nothing to see.</summary>
    private static DeckTrackerCard? see(DeckTrackerCard card, DeckDisplayMode mode)
    {
        var seen = (DeckTrackerCard)card.Clone();
        seen.InitialCount = mode is DeckDisplayMode.FullStatic or DeckDisplayMode.ComboLive ? card.InitialCount : null;
        seen.CurrentCount = mode is DeckDisplayMode.FullLive or DeckDisplayMode.ComboLive ? card.CurrentCount : null;
        seen.RemovedCount = mode == DeckDisplayMode.DrawnOnly ? card.RemovedCount : null;
        return mode != DeckDisplayMode.ComboLive && (seen.InitialCount ?? seen.CurrentCount ?? seen.RemovedCount) <= 0 ? null : seen;
    }

    private TwitchDeckData see(
        DeckDisplayMode mode, IReadOnlyDictionary<string, TwitchPileDefinition> conversions, Func<string, DeckDisplayMode> modeOf)
    {
        var piles = conversions.Values.Select(static pile => pile.PileName).Distinct()
            .ToDictionary(static pile => pile, static _ => new List<DeckTrackerCard>());

        foreach (var (pile, card) in cards)
        {
            if (see(card, modeOf(pile)) is { } seen)
            {
                piles[conversions[pile].PileName].Add(seen);
            }
        }

        BuildAdditionalPiles?.Invoke(piles);
        return new TwitchDeckData
        {
            DisplayMode = (int)mode,
            DeckImage = deckImage,
            Piles = piles,
            Stats = mode == DeckDisplayMode.DrawnOnly ? null : DeckStatistics,
        };
    }

    private void move(ArchetypeID id, string pile, int change, bool ignoreStatic)
    {
        if ((DisplayMode == DeckDisplayMode.FullStatic && !ignoreStatic) || track(id, pile) is not { } card)
        {
            return;
        }

        card.CurrentCount = Math.Max(0, (card.CurrentCount ?? 0) + change);

        if (change < 0)
        {
            card.RemovedCount = (card.RemovedCount ?? 0) - change;
        }

        MarkDirty();
    }

    private DeckTrackerCard? find(ArchetypeID id, string pile)
    {
        foreach (var (name, card) in cards)
        {
            if (name == pile && id.Equals(card.ArchetypeId))
            {
                return card;
            }
        }

        return null;
    }

    /// <summary>What wasn't there before begins with nothing.</summary>
    private DeckTrackerCard? track(ArchetypeID id, string pile)
    {
        id = DeckTrackerSource.ResolveArchetypeID(id);

        if (find(id, pile) is { } known)
        {
            return known;
        }

        var card = add(id, pile);

        if (card is not null)
        {
            card.InitialCount = card.CurrentCount = card.RemovedCount = 0;
        }

        return card;
    }

    private DeckTrackerCard? add(ArchetypeID id, string pile)
    {
        if (DeckTrackerSource.GetCard(id, pile) is not { } card)
        {
            return null;
        }

        var place = 0;

        while (place < cards.Count && DeckTrackerSource.CardComparer.Compare(cards[place], card) <= 0)
        {
            place++;
        }

        cards.Insert(place, card);
        return card.Card;
    }
}
