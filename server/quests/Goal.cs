using vantrel.server.cards;
using vantrel.server.rewards;
using vantrel.server.wire;

namespace vantrel.server.quests;

/// <summary>Something that players reach by playing: a quest.</summary>
/// <param name="Name">As the content file calls it. Players read the text "quest.NAME".</param>
/// <param name="Needed">How much has to be done.</param>
internal sealed record Goal(string Name, int Needed)
{
    public Guid ID { get; } = StableID.Of($"goal {Name}");

    /// <summary>How much a match has done for it, wherever it was played.</summary>
    public Func<Deeds, int> Counts { get; init; } = static _ => 0;

    /// <summary>The only kind of run whose matches count; none if all do.</summary>
    public Place? Place { get; init; }

    public Reward Prize { get; init; } = null!;

    /// <summary>A beginner's quests come first and in this order. None for all others.</summary>
    public int? Beginner { get; init; }

    /// <summary>The cards of which so many have to be played; none if it doesn't ask for cards.</summary>
    public Func<Card, bool>? Cards { get; init; }

    /// <summary>The ready-made deck that it brings; none for other prizes.</summary>
    public ThemeDeck? Deck { get; init; }

    public string TextKey => $"quest.{(Deck is null ? Name : "deck")}";

    /// <summary>As clients know it.</summary>
    public Achievement AsAchievement => field ??= new Achievement(ID, LocalizableText.With(TextKey, "[number]", Needed),
    [
        new(GoalAttributes.Rewards, new[] { Deck is null ? Prize : new ArchetypeReward(Deck.ProductID) }),
        new(GoalAttributes.DailyQuest, true),
        .. GameAttribute.IfAny(GoalAttributes.HintTags, Place is { } place ? new[] { $"Hint{place}" } : null),
        .. GameAttribute.IfAny(GoalAttributes.OnboardingQuestNumber, Beginner),
        .. ofDeck,
    ]);

    /// <summary>How much a match has done for it.</summary>
    public int Count(Deeds deeds) => Place is null || Place == Occasions.PlaceOf(deeds.Feature) ? Counts(deeds) : 0;

    private GameAttribute[] ofDeck => Deck is null ? [] :
    [
        new(CardAttributes.DeckName, new LocalizableText(cards.definitions.TextKeys.NameOf(Deck))),
        new(CardAttributes.ArchetypeID, Deck.ProductID),
        new(GoalAttributes.ImageURL, Deck.Picture),
        new(CardAttributes.Picture, Deck.Picture),
        new(CardAttributes.Colors, Deck.Colors.ToArray()),
    ];
}
