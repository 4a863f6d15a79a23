using System.Text.Json;
using vantrel.server.accounts;
using vantrel.server.conversations.decks;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.matches;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>The player wants to enter. What he looks like, and what that costs, isn't his to say.</summary>
[KeysAsWritten]
internal sealed class JoinTournamentV2 : Request
{
    /// <summary>As clients call them.</summary>
    private static readonly Dictionary<string, Currency> currencies = new() { ["VantrelBux"] = economy.Currency.Gold, ["RealCurrency"] = economy.Currency.Gems };

    public required Guid TournamentID { get; init; }

    /// <summary>Empty for nothing to pay.</summary>
    public required string Currency { get; init; }

    public required Guid[] Decks { get; init; }

    public required Guid[] Selections { get; init; }

    public required Dictionary<string, JsonElement> MetaData { get; init; }

    public static string NameOf(Currency currency) => currencies.First(one => one.Value == currency).Key;

    public override object Refuse(string reason) => new JoinTournamentFailed(reason);

    protected override void Answer(Session session, Account account)
    {
        var held = session.Server.Tournaments.Find(TournamentID) ?? throw new RefusedException("tournament.error.not_available");
        var way = MetaData.GetValueOrDefault("entryMethod") is { ValueKind: JsonValueKind.String } named ? named.GetString()! : "";
        var fee = currencies.TryGetValue(Currency, out var currency) ? held.Of.FeeIn(currency, way) : null;

        if (fee is null && !held.Of.IsFree(way))
        {
            throw new RefusedException("tournament.error.not_available");
        }

        var deck = held.Of.Decks == DeckSource.Own ? findDeck(session, account) : null;
        var dice = new Dice((ulong)Random.Shared.NextInt64());

        if (session.Server.Tournaments.Enter(session, held, Entries.Begin(session.Server, account, held, deck, ref dice) with { Fee = fee, Way = way }) is { } reason)
        {
            throw new RefusedException(reason);
        }
    }

    private SerializableDeck findDeck(Session session, Account account)
    {
        var cards = session.Server.Cards;
        var deck = PlayerDecks.Of(account, cards).Find(deck => Decks is [var chosen] && deck.DeckID == chosen);
        return deck is not null && DeckRules.Check(deck, DeckFormat.Constructed, account, cards).Valid ? deck : throw new RefusedException("tournament.error.invalid_deck");
    }
}

[KeysAsWritten]
internal sealed record JoinTournamentFailed(LocalizableText Reason);

[KeysAsWritten]
internal sealed record TournamentV2Joined(Guid TournamentID, TournamentV2Player Player, SerializableDeck[] Decks);

[KeysAsWritten]
internal sealed record TournamentV2RoundStarted(Guid TournamentID, TournamentV2RoundData Round, TournamentV2Player Player);
