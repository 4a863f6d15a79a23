/*
 * Enters a player into a tournament of the older kind. The fee, the deck and the new run are
 * worked out first, sealed packs are added where they apply, and Tournaments.Enter decides last.
 * Each refusal is thrown as a RefusedException.
 */
using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.decks;
using vantrel.server.matches;
using vantrel.server.sessions;
using vantrel.server.tournaments;
using vantrel.server.wire;

namespace vantrel.server.conversations.tournaments.older;

/// <summary>The player wants to enter.</summary>
[KeysAsWritten]
internal sealed class VantrelJoinAsyncTournament : Request
{
    public required Guid TournamentID { get; init; }

    /// <summary>Empty for nothing to pay.</summary>
    public required string Currency { get; init; }

    /// <summary>
    /// Ignored where the tournament has players build their deck.
    /// </summary>
    public Guid? DeckID { get; init; }

    /// <summary>Nobody asks for it.</summary>
    [JsonPropertyName("selectedTotem")]
    public Guid? SelectedTotem { get; init; }

    /// <summary>
    /// Read for sealed decks only, where it has to be one of the choices that the new run offers.
    /// </summary>
    [JsonPropertyName("selectedProduct")]
    public Guid? SelectedProduct { get; init; }

    public override object Refuse(string reason) => new JoinAsyncTournamentError(reason);

    protected override void Answer(Session session, Account account)
    {
        var server = session.Server;

        if (server.Tournaments.Find(TournamentID) is not { Of.IsOlder: true } held)
        {
            throw new RefusedException("tournament.error.not_available");
        }

        var fee = JoinTournamentV2.FeeOf(held, Currency, way: "");
        var isSealed = held.Of.Decks == DeckSource.Sealed;
        var deck = held.Of.BuildsDeck ? null : JoinTournamentV2.FindDeck(session, account, DeckID, DeckFormat.Constructed);
        var dice = new Dice((ulong)server.Chance.NextInt64());
        // The choices checked below come from here, so the run has to be begun before the selected
        // product can be judged.
        var run = Entries.Begin(server, account, held, deck, ref dice) with { Fee = fee };

        if (isSealed)
        {
            if (SelectedProduct is not { } packs || !run.Choices.Contains(packs))
            {
                throw new RefusedException("tournament.error.not_available");
            }

            // The choices are emptied as the packs are given, so that the entered run has none
            // left open.
            run = SealedDecks.Give(run with { Choices = [] }, packs, held.Of.Packs, server);
        }

        // A result other than null is the reason for a refusal. On success nothing is sent from
        // here.
        if (server.Tournaments.Enter(session, held, run) is { } reason)
        {
            throw new RefusedException(reason);
        }
    }
}

internal sealed record JoinAsyncTournamentError(LocalizableText Error);
