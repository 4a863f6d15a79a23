using vantrel.server.decks;
using vantrel.server.matches.live;
using vantrel.server.matches.messages;
using vantrel.server.matches.telling;

namespace vantrel.server.conversations.matches;

/// <summary>Between two games: the player wants to play on with this deck.</summary>
internal sealed class SideboardSelectionDeckSaved : MatchRequest
{
    public required SerializableDeck Deck { get; init; }

    /// <summary>That of the offer.</summary>
    public int Counter { get; init; }

    public override void Do(LiveMatch match, int seat)
    {
        if (match.Table.Between is { } between)
        {
            match.ChangeDeck(seat, (account, cards) =>
                between.Change(seat, Deck, match.Game.Mode == Game.Expedition ? DeckFormat.Expedition : DeckFormat.Constructed, account, cards) switch
                {
                    { Valid: true } => new SideboardSaved(Deck) { GameID = GameID },
                    var wrong => new SideboardSaveFailed(wrong, ConsistencyFailed: wrong is null) { GameID = GameID },
                });
        }
    }
}

internal sealed record SideboardSaved(SerializableDeck Deck) : GameMessage;

/// <param name="Validation">What is wrong with the deck.</param>
/// <param name="ConsistencyFailed">Whether its cards aren't those that the player has.</param>
internal sealed record SideboardSaveFailed(DeckValidationResult? Validation, bool ConsistencyFailed) : GameMessage;
