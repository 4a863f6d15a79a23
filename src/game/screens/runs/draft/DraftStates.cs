using vantrel.campaigns.nodes;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.decks;
using vrk.core.draft;
using vrk.core.ids;

namespace vantrel.runs.draft;

/// <summary>How a run stands for which the player picks cards.</summary>
public abstract class VantrelDraftState : DraftUserState
{
    [JsonName("DraftMode")]
    public DraftModes DraftMode { get; set; }

    /// <summary>The deck and the opponents.</summary>
    public abstract ModeInfo? Info { get; }
}

/// <summary>Players share packs.</summary>
public class VantrelUserDraftState : VantrelDraftState
{
    [JsonName("ModeInfo")]
    public ModeInfo? ModeInfo { get; set; }

    public override ModeInfo? Info => ModeInfo;
}

/// <summary>They do it for a tournament.</summary>
public sealed class VantrelTournamentUserDraftState : VantrelUserDraftState
{
    [JsonName("EntryID")]
    public TournamentEntryID? EntryID { get; set; }
}

/// <summary>One card of a few, again and again.</summary>
public sealed class VantrelUserForgeState : VantrelDraftState
{
    [JsonName("ModeInfo")]
    public ModeInfo? ModeInfo { get; set; }

    public override ModeInfo? Info => ModeInfo;
}

public sealed class ModeInfo
{
    [JsonName("Losses")]
    public int Losses { get; set; }

    [JsonName("LivesRemaining")]
    public int LivesRemaining { get; set; }

    [JsonName("CurrentRound")]
    public int CurrentRound { get; set; }

    [JsonName("Deck")]
    public DraftDeck? Deck { get; set; }

    /// <summary>In their line; whoever has won stands once more at the end, for each win of theirs.</summary>
    [JsonName("Opponents")]
    public DraftOpponentInfo[] Opponents { get; set; } = [];
}

public sealed class DraftOpponentInfo
{
    [JsonName("Name")]
    public LocalizableText? Name { get; set; }

    [JsonName("Image")]
    public string? Image { get; set; }

    /// <summary>From 1.</summary>
    [JsonName("Round")]
    public int Round { get; set; }

    [JsonName("Status")]
    public OpponentStatus Status { get; set; }

    [JsonName("Wins")]
    public int Wins { get; set; }

    [JsonName("Losses")]
    public int Losses { get; set; }
}

/// <summary>The deck of a run as the server keeps it.</summary>
public sealed class DraftDeck
{
    [JsonName("Name")]
    public LocalizableText? Name { get; set; }

    [JsonName("DeckID")]
    public DeckID? DeckID { get; set; }

    [JsonName("Piles")]
    public Dictionary<string, ArchetypeID[]> Piles { get; set; } = [];

    [JsonName("IsValid")]
    public bool IsValid { get; set; }

    public SerializableDeck ToSerializableDeck() => new() { DeckID = DeckID ?? SerializableDeck.EMPTY_DECKID, Name = Name?.DisplayText ?? "", Piles = Piles };
}

/// <summary>Nothing is left but to take what the run has brought.</summary>
public sealed class ClaimingRewards : DraftSubState
{
    [JsonName("Result")]
    public DraftResult? Result { get; set; }

    [JsonName("Record")]
    public SerializableDraftRecord? Record { get; set; }

    [JsonName("Rewards")]
    public RewardDefinition[] Rewards { get; set; } = [];
}

public sealed class WonDraft : DraftResult;

public sealed class LostDraft : DraftResult;

/// <summary>It has ended without a match.</summary>
public sealed class NoRecord : DraftResult;

/// <summary>What is left of a pack.</summary>
public sealed class VantrelDraftSelectionInfo : SerializableDraftSelectionInfo
{
    [JsonName("PackSize")]
    public int PackSize { get; set; }

    [JsonName("TotalPacks")]
    public int TotalPacks { get; set; }

    [JsonName("PackName")]
    public LocalizableText? PackName { get; set; }

    /// <summary>When the player is given a card because the others at the table wait; null if nobody does.</summary>
    [JsonName("Due")]
    public ZarnTime? Due { get; set; }
}
