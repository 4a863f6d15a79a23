using System.Text.Json.Serialization;
using vantrel.server.decks;
using vantrel.server.wire;

namespace vantrel.server.matches.messages;

/// <summary>Asks the player for a decision. The answer has the same counter.</summary>
internal abstract record SelectionMessage : GameMessage
{
    public int Counter { get; set; }

    public Prompt? Prompt { get; init; }

    /// <summary>How long the player may think, in milliseconds.</summary>
    public long OfferLength { get; set; }

    /// <summary>In milliseconds since 1970.</summary>
    public long StartingTimestamp { get; set; }
}

/// <summary>Between two games of a match, players may change their decks.</summary>
/// <param name="DeckOption">What the player has now.</param>
/// <param name="Loser">Whether the player chooses who begins.</param>
/// <param name="CurrentTime">In milliseconds since 1970.</param>
internal sealed record VantrelSideboardSelectionRequired(SerializableDeck DeckOption, bool Loser, bool Required, long CurrentTime) : SelectionMessage;

/// <summary>Tells both players whether one of them is ready for the next game.</summary>
internal sealed record SidedeckingPlayerReadyState(Guid AccountID, bool Ready) : GameMessage;

/// <summary>A player is away, and may come back.</summary>
/// <param name="WaitTime">How long the match waits for them, in seconds.</param>
internal sealed record PlayerDisconnected([property: JsonPropertyName("accountID")] Guid AccountID, int WaitTime) : GameMessage;

internal sealed record PlayerReconnected([property: JsonPropertyName("accountID")] Guid AccountID) : GameMessage;

/// <summary>Nothing is asked any more.</summary>
internal sealed record SelectionFinished : GameMessage;

/// <summary>Says something for a moment.</summary>
/// <param name="Blocking">Whether the match waits until it has been read.</param>
internal sealed record PromptMessage(LocalizableText Message, bool Blocking) : GameMessage;

/// <summary>A text by its key, with numbers or names to fill in.</summary>
internal sealed record Prompt(string ID, Dictionary<string, object>? TextVars = null);

internal sealed record MulliganChoiceRequired(int MulliganRound, int MaxMulligans, int CardsDrawn) : SelectionMessage;

/// <summary>What each card or player can do, and what has to be chosen for that.</summary>
internal sealed record SelectionWithTargetsAndActionsRequired(
    [property: JsonPropertyName("TargetMap")] TargetsAndActions[] TargetMap,
    [property: JsonPropertyName("TargetPreferences")] object[][] TargetPreferences,
    [property: JsonPropertyName("TargetType")] string TargetType,
    [property: JsonPropertyName("SelectionParams")] Dictionary<string, object> SelectionParams) : SelectionMessage
{
    public bool Forced { get; init; }
}

internal sealed record TargetsAndActions(
    [property: JsonPropertyName("EntityID")] Guid EntityID,
    [property: JsonPropertyName("SelectableAction")] SelectableAction SelectableAction,
    [property: JsonPropertyName("TargetInfoList")] TargetInformation[] TargetInfoList);

internal sealed record SelectableAction(Guid GameID, Guid ActionID, string Description, string SelectionType, string ActionHint);

internal sealed record SelectionWithTargetsRequired(
    Dictionary<Guid, TargetInformation[]> TargetMap, bool Forced, string TargetType, bool IgnoreFirst, Dictionary<string, object> SelectionParams,
    Guid SourceID)
    : SelectionMessage;

/// <summary>Several units each choose whom they fight.</summary>
internal sealed record MultipleSelectionWithTargetsRequired(
    Guid[] ForcedTargets, Guid[] ForcedSecondStageTargets, Dictionary<Guid, MultipleTargetInformation> TargetMap, bool Forced) : SelectionMessage;

internal sealed record MultipleTargetInformation(Prompt TargetPrompt, TargetInfo[] Targets, int NumberToSelect);

internal sealed record TargetInfo(Guid Entity)
{
    [JsonPropertyOrder(-1)]
    public string Name => nameof(TargetInfo);
}

/// <summary>Options that are shown as cards, perhaps with targets of their own.</summary>
internal sealed record CustomChoiceWithTargetsRequired(
    [property: JsonPropertyName("Forced")] bool Forced,
    [property: JsonPropertyName("IgnoreFirst")] bool IgnoreFirst,
    [property: JsonPropertyName("ChoiceKind")] string ChoiceKind,
    [property: JsonPropertyName("Choices")] SerializedEntity[] Choices,
    [property: JsonPropertyName("ChoiceTargets")] TargetInformation[][] ChoiceTargets,
    [property: JsonPropertyName("TargetPreferences")] string[] TargetPreferences,
    [property: JsonPropertyName("SourceEntity")] Guid SourceEntity,
    [property: JsonPropertyName("SelectionParams")] Dictionary<string, object> SelectionParams) : SelectionMessage;

/// <summary>A colour has to be chosen, by its name.</summary>
internal sealed record RuneCustomChoiceRequired(string SortType, Prompt[] Buttons, Guid SourceEntity, string Kind) : SelectionMessage;

/// <summary>One thing to be chosen for an action. Clients need the name to read it.</summary>
/// <param name="Selected">Whether the player chooses; otherwise these are hit in any case.</param>
internal sealed record TargetInformation(
    bool Selected, Prompt TargetPrompt, Guid[] ValidTargets, int NumberToSelect, bool Forced, Dictionary<string, Guid[]> HintTargetMap)
{
    [JsonPropertyOrder(-1)]
    public string Name => "EntityListTargetInformation";

    /// <summary>As many as <see cref="NumberToSelect"/>, or all there are.</summary>
    public int MinimumToSelect => -1;
}

/// <summary>Some entities: a client's answer to a question for targets, or the targets of a spell.</summary>
internal sealed record EntityListTargetResponse(Guid[] EntityList)
{
    public string Name { get; init; } = nameof(EntityListTargetResponse);
}
