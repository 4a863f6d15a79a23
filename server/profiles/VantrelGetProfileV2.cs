/*
 * Answers two requests from the match history kept with the account: the profile with its list of
 * matches, and the cards of one match by its ID. Both read History.Of, so they know just the
 * matches that it still keeps. The first turns each PlayedMatch into a MatchHistoryItem; the
 * second looks up the stored card numbers in the server's card set and sorts the cards into
 * sections.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.conversations;
using vantrel.server.sessions;
using vantrel.server.wire;

namespace vantrel.server.profiles;

/// <summary>Asks how the player is doing.</summary>
internal sealed class VantrelGetProfileV2 : Request
{
    protected override void Answer(Session session, Account account) =>
        session.Send(new Profile(account.ID, [.. History.Of(account).Select(static match => new MatchHistoryItem(match))]));
}

internal sealed record Profile([property: JsonPropertyName("accountID")] Guid AccountID, MatchHistoryItem[] MatchHistory)
{
    public object CollectionStats { get; } = new();

    public object[] Stats => [];
}

/// <param name="Opponent">The name of a person, or the key of a text.</param>
/// <param name="Timestamp">In milliseconds since 1970.</param>
/// <param name="TurnEnd">Both players' turns count.</param>
/// <param name="MatchDuration">In milliseconds.</param>
internal sealed record MatchHistoryItem(
    [property: JsonPropertyName("gameID")] Guid GameID,
    bool PlayerWentFirst,
    [property: JsonPropertyName("isAIOpponent")] bool IsAIOpponent,
    string OpponentDeckImage,
    LocalizableText Opponent,
    string[] OpponentDeckColors,
    string PlayerDeckImage,
    LocalizableText PlayerDeckName,
    string[] PlayerDeckColors,
    string Outcome,
    LocalizableText MatchType,
    float Timestamp,
    int TurnEnd,
    long? MatchDuration)
{
    public MatchHistoryItem(PlayedMatch match)
        : this(
            match.GameID, match.WentFirst, match.IsAlone,
            match.Theirs.Picture, match.Theirs.Name, match.Theirs.Colors,
            match.Mine.Picture, match.Mine.Deck, match.Mine.Colors,
            match.HasWon ? "Win" : "Loss", match.Way, match.At, match.Turns, match.Lasted)
    {
    }
}

/// <summary>Asks with which cards the player has played a match.</summary>
internal sealed class GetDetailedGameHistory : Request
{
    /// <summary>
    /// In the order in which they are sent. Empty Kinds mean whatever no other section names, so a
    /// new kind of card lands there by itself.
    /// </summary>
    private static readonly (string Header, CardKind[] Kinds)[] sections =
    [
        ("profile.log.units", [CardKind.Unit, CardKind.Hero]),
        ("profile.log.spells", [CardKind.Spell]),
        ("profile.log.others", []),
        ("profile.log.power", [CardKind.Power]),
    ];

    [JsonPropertyName("gameID")]
    public required Guid GameID { get; init; }

    public override object Refuse(string reason) => new DetailedGameHistoryError(reason);

    protected override void Answer(Session session, Account account)
    {
        // History keeps the 20 newest matches of this account, so an older one, or one that only
        // somebody else played, is refused.
        var match = History.Of(account).Find(match => match.GameID == GameID) ?? throw new RefusedException("profile.log.unknown");
        // By the number as text, as PlayedMatch keeps it; two cards with the same number would
        // make this throw.
        var known = session.Server.Cards.Set.Cards.ToDictionary(static card => $"{card.Number}");
        // Numbers that the set doesn't have give null and drop out. A card that is three times in
        // the deck stays three times, and names decide between cards of equal cost.
        Card[] cards = [.. match.Cards.Select(known.GetValueOrDefault)
            .OfType<Card>()
            .OrderBy(static card => card.Cost)
            .ThenBy(static card => card.Name, StringComparer.Ordinal)];
        // Sections without cards are left out, and within each the order by cost and name stays.
        session.Send(new DetailedGameHistory(
        [
            .. from section in sections
               let own = cards.Where(card => section.Kinds.Length > 0
                   ? section.Kinds.Contains(card.Kind)
                   : !sections.Any(other => other.Kinds.Contains(card.Kind))).Select(static card => card.ID).ToArray()
               where own.Length > 0
               select new DetailedMatchHistorySection("", section.Header, own),
        ]));
    }
}

internal sealed record DetailedGameHistory(DetailedMatchHistorySection[] Sections);

internal sealed record DetailedMatchHistorySection(string HeaderImage, LocalizableText Header, Guid[] Cards);

internal sealed record DetailedGameHistoryError(LocalizableText Error);
