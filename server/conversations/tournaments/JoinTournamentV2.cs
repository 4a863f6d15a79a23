using System.Text.Json;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.decks;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.matches;
using vantrel.server.matches.state;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments;

/// <summary>The player wants to enter. What they look like, and what that costs, isn't theirs to say.</summary>
[KeysAsWritten]
internal sealed class JoinTournamentV2 : Request
{
    /// <summary>As clients call them.</summary>
    private static readonly Dictionary<string, Currency> currencies = new()
    {
        ["VantrelBux"] = economy.Currency.Gold,
        ["RealCurrency"] = economy.Currency.Gems,
    };

    public required Guid TournamentID { get; init; }

    /// <summary>Empty for nothing to pay.</summary>
    public required string Currency { get; init; }

    public required Guid[] Decks { get; init; }

    public required Guid[] Selections { get; init; }

    public required Dictionary<string, JsonElement> MetaData { get; init; }

    /// <param name="held">The tournament.</param>
    /// <param name="currency">As clients call it; empty for nothing to pay.</param>
    /// <param name="way">The name of another way in; empty for the usual one.</param>
    /// <returns>Null if nothing is to be paid.</returns>
    /// <exception cref="RefusedException">It can't be paid like that.</exception>
    public static Money? FeeOf(HeldTournament held, string currency, string way)
    {
        var fee = currencies.TryGetValue(currency, out var known) ? held.Of.FeeIn(known, way) : null;
        return fee is not null || held.Of.IsFree(way) ? fee : throw new RefusedException("tournament.error.not_available");
    }

    public static string NameOf(Currency currency) => currencies.First(one => one.Value == currency).Key;

    public override object Refuse(string reason) => new JoinTournamentFailed(reason);

    protected override void Answer(Session session, Account account)
    {
        if (session.Server.Tournaments.Find(TournamentID) is not { Of.IsOlder: false } held)
        {
            throw new RefusedException("tournament.error.not_available");
        }

        var way = MetaData.GetValueOrDefault("entryMethod") is { ValueKind: JsonValueKind.String } named ? named.GetString()! : "";
        var fee = FeeOf(held, Currency, way);
        var hero = held.Of.Decks == DeckSource.Hero ? findHero(session, account) : null as Guid?;
        var format = hero is { } leader ? DeckFormat.HeroLeague.Of(leader) : DeckFormat.Constructed;
        var deck = held.Of.Decks is DeckSource.Own or DeckSource.Hero ? FindDeck(session, account, Decks is [var chosen] ? chosen : null, format) : null;
        var dice = new Dice((ulong)session.Server.Chance.NextInt64());

        if (session.Server.Tournaments.Enter(
            session, held, Entries.Begin(session.Server, account, held, deck, ref dice) with { Fee = fee, Way = way, Hero = hero }) is { } reason)
        {
            throw new RefusedException(reason);
        }
    }

    /// <summary>A deck of the player's own that can be played.</summary>
    /// <exception cref="RefusedException">It isn't one.</exception>
    public static SerializableDeck FindDeck(Session session, Account account, Guid? id, DeckFormat format)
    {
        var cards = session.Server.Cards;
        var deck = PlayerDecks.Of(account, cards).Find(deck => deck.DeckID == id);
        return deck is not null && DeckRules.Check(deck, format, account, cards).Valid ? deck : throw new RefusedException("tournament.error.invalid_deck");
    }

    /// <summary>A hero card of the player's own.</summary>
    private Guid findHero(Session session, Account account)
    {
        var cards = session.Server.Cards;
        return Selections is [var id]
            && Printings.Of(cards.Set).Find(id) is { Kind: CardKind.Hero }
            && Ownership.Of(account, cards).GetValueOrDefault(id) is { Tradable: > 0 } or { Nontradable: > 0 }
            ? id
            : throw new RefusedException("tournament.error.hero");
    }
}

[KeysAsWritten]
internal sealed record JoinTournamentFailed(LocalizableText Reason);

[KeysAsWritten]
internal sealed record TournamentV2Joined(Guid TournamentID, TournamentV2Player Player, SerializableDeck[] Decks);

[KeysAsWritten]
internal sealed record TournamentV2RoundStarted(Guid TournamentID, TournamentV2RoundData Round, TournamentV2Player Player);
