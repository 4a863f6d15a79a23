using vantrel.rewards;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.decks;
using vrk.core.decks.messages;
using vrk.core.ids;
using vrk.core.matchmaking;
using vrk.core.matchmaking.messages;
using vrk.core.notifications;

namespace vantrel.runs.draft;

/// <summary>The player has come to pick cards. Others who share packs with them wait for them from now on.</summary>
[VrkJsonMessage]
public sealed class DraftOpened(DraftEntryID instanceID)
{
    [JsonName("instanceID")]
    public DraftEntryID InstanceID => instanceID;
}

/// <summary>Takes cards that were offered.</summary>
[VrkJsonMessage]
public sealed class DraftSelection(DraftEntryID instanceID, params ArchetypeID[] choices)
{
    [JsonName("instanceID")]
    public DraftEntryID InstanceID => instanceID;

    [JsonName("choices")]
    public ArchetypeID[] Choices => choices;
}

/// <summary>Takes cards that were offered, and tells how the deck lies with them.</summary>
[VrkJsonMessage]
public sealed class DraftSelectionWithDeck(DraftEntryID instanceID, ArchetypeID[] choices, SerializableDeck deck)
{
    [JsonName("instanceID")]
    public DraftEntryID InstanceID => instanceID;

    [JsonName("choices")]
    public ArchetypeID[] Choices => choices;

    [JsonName("deck")]
    public SerializableDeck Deck => deck;
}

[VrkJsonMessage]
public sealed class ClaimDraftRewards(DraftEntryID instanceID)
{
    [JsonName("instanceID")]
    public DraftEntryID InstanceID => instanceID;
}

/// <summary>Gives up a run.</summary>
[VrkJsonMessage]
public sealed class ResignDraft(DraftEntryID instanceID)
{
    [JsonName("instanceID")]
    public DraftEntryID InstanceID => instanceID;
}

/// <summary>Has the server keep the deck that the player has built of their picks.</summary>
[VrkJsonMessage]
public sealed class SaveDraftDeck(DraftEntryID instanceID, SerializableDeck deck)
{
    [JsonName("instanceID")]
    public DraftEntryID InstanceID => instanceID;

    [JsonName("Deck")]
    public SerializableDeck Deck => deck;
}

/// <summary>Asks for the match against whoever is next.</summary>
/// <param name="deck">Null where the server knows the deck.</param>
[VrkJsonMessage]
public sealed class PlayDraftGame(DraftEntryID instanceID, SerializableDeck? deck = null) : ICancellableZarnRequest
{
    [JsonName("instanceID")]
    public DraftEntryID InstanceID => instanceID;

    [JsonName("Deck")]
    public SerializableDeck? Deck => deck;

    public object GetCancelMessage() => new CancelMatchRequest();
}

public sealed class DraftDeckSaved : NetworkMessageEvent
{
    [JsonName("DeckID")]
    public DeckID? DeckID { get; set; }

    [JsonName("Deck")]
    public SerializableDeck? Deck { get; set; }

    /// <summary>What is wrong with it.</summary>
    [JsonName("Validation")]
    public DeckValidationResult[] Validation { get; set; } = [];
}

/// <summary>What a run has brought that is over, or given up.</summary>
public sealed class VantrelDraftEnded : NetworkNotificationMessage, ISpecialRewards
{
    [JsonName("rewards")]
    public List<RewardDefinition>? Rewards { get; set; }

    IReadOnlyList<RewardDefinition>? IHasRewards.Rewards => Rewards;

    int ISpecialRewards.PresentationOrder => 0;
}

/// <summary>What each kind of these runs costs and brings.</summary>
public sealed class DraftModesManifest : NetworkMessageEvent
{
    /// <summary>The chests, by the number of wins.</summary>
    [JsonName("RewardsByMode")]
    public Dictionary<DraftModes, Dictionary<int, ChestRewardStates[]>>? RewardsByMode { get; set; }

    [JsonName("ProductByMode")]
    public Dictionary<DraftModes, ArchetypeID>? ProductByMode { get; set; }

    [JsonName("ModeNonChestRewards")]
    public Dictionary<DraftModes, Dictionary<int, RewardDefinition[]>>? ModeNonChestRewards { get; set; }
}
