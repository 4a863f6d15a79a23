using System.Text.Json.Serialization;
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.conversations;
using vantrel.server.conversations.decks;
using vantrel.server.conversations.matchmaking;
using vantrel.server.decks;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.rewards;
using vantrel.server.sessions;

namespace vantrel.server.runs;

/// <summary>Asks for all runs whose decks the player picks.</summary>
internal sealed class GetActiveDrafts : Request
{
    protected override void Answer(Session session, Account account) => session.Send(new ActiveDrafts(PickMode.AllOfThem
        .Select(mode => (Mode: mode, Run: session.Server.Runs.Of(account, mode)))
        .Where(static one => one.Run is not null)
        .Select(one => KeyValuePair.Create(one.Run!.ID, UserState.Of(one.Mode, one.Run!)))
        .Concat(session.Server.TournamentDrafts.StatesFor(account))
        .ToDictionary()));
}

internal sealed class GetDraftManifest : Request
{
    protected override void Answer(Session session, Account account)
    {
        var server = session.Server;
        session.Send(new DraftModesManifest(
            PickMode.AllOfThem.ToDictionary(static mode => mode.DraftMode, mode => RunPrizes.Of(account, mode, server.Runs.RulesOf(mode))),
            PickMode.AllOfThem.ToDictionary(static mode => mode.DraftMode, mode => RunEntries.EntryTo(mode, server.Cards.Set).ID),
            PickMode.AllOfThem.ToDictionary(static mode => mode.DraftMode, mode => Enumerable.Range(0, server.Runs.RulesOf(mode).Opponents + 1)
                .ToDictionary(static wins => wins, wins => mode.Announce(server.Runs.RulesOf(mode), wins, server.Cards.Set)))));
    }
}

/// <param name="RewardsByMode">The chests, by the number of wins.</param>
/// <param name="ProductByMode">What the way into each costs.</param>
internal sealed record DraftModesManifest(
    [property: JsonPropertyName("RewardsByMode")] Dictionary<string, Dictionary<int, string[]>> RewardsByMode,
    [property: JsonPropertyName("ProductByMode")] Dictionary<string, Guid> ProductByMode,
    [property: JsonPropertyName("ModeNonChestRewards")] Dictionary<string, Dictionary<int, Reward[]>> ModeNonChestRewards);

/// <summary>Something about one of these runs. What can't be done is answered with how the run stands: clients wait for that.</summary>
internal abstract class DraftRequest : Request
{
    public Guid InstanceID { get; init; }

    protected sealed override void Answer(Session session, Account account)
    {
        foreach (var mode in PickMode.AllOfThem)
        {
            if (session.Server.Runs.Of(account, mode) is { } run && run.ID == InstanceID)
            {
                // A match may be moving the run on right now.
                account.Database.Together(() => Answer(session, account, mode, session.Server.Runs.Of(account, mode)!))?.Invoke();
                return;
            }
        }

        if (AnswerTournament(session, account))
        {
            return;
        }

        // It is over, which the client has yet to hear.
        session.Send(new DraftEnded(InstanceID, new Named("NoRecord"), [], []));
        AnswerNone(session);
    }

    /// <summary>Is stored as a whole.</summary>
    /// <returns>What follows then and needs others, such as a match; none if nothing does.</returns>
    protected abstract Action? Answer(Session session, Account account, PickMode mode, Run run);

    /// <returns>Whether it is about a tournament for which the player picks.</returns>
    protected virtual bool AnswerTournament(Session session, Account account) => false;

    /// <summary>The run is over.</summary>
    protected virtual void AnswerNone(Session session)
    {
    }
}

/// <summary>The player has come to where they pick their cards. That matters to those who share packs with them.</summary>
internal sealed class DraftOpened : DraftRequest
{
    protected override Action? Answer(Session session, Account account, PickMode mode, Run run) => null;

    protected override bool AnswerTournament(Session session, Account account) => session.Server.TournamentDrafts.Come(account, InstanceID);
}

/// <summary>The player takes a card.</summary>
internal class DraftSelection : DraftRequest
{
    public required Guid[] Choices { get; init; }

    protected override Action? Answer(Session session, Account account, PickMode mode, Run run)
    {
        if (Choices is [var card] && run.Offer.Contains(card) && Arrange(run, card) is { } piles)
        {
            run = mode.Pick(run with { Piles = piles }, card, session.Server.Runs.Book, session.Server.Cards, session.Server.Chance);
            Runs.Keep(account, mode, run);
        }

        session.SendOnceStored(mode.Tell(session.Server, account, run));
        return null;
    }

    /// <summary>How the deck lies then; none if that isn't all that the player has picked.</summary>
    protected virtual Dictionary<string, Guid[]>? Arrange(Run run, Guid card) =>
        new(run.Piles) { [DeckPiles.General] = [.. run.Piles.GetValueOrDefault(DeckPiles.General, []), card] };
}

/// <summary>The player takes a card, and says how their deck lies with it.</summary>
internal sealed class DraftSelectionWithDeck : DraftSelection
{
    private static readonly string[] piles = [DeckPiles.General, DeckPiles.Sideboard];

    public required SerializableDeck Deck { get; init; }

    protected override Dictionary<string, Guid[]>? Arrange(Run run, Guid card) => arrange([.. run.Picks, card]);

    protected override bool AnswerTournament(Session session, Account account) =>
        Choices is [var card] && session.Server.TournamentDrafts.Pick(account, InstanceID, card, arrange);

    private Dictionary<string, Guid[]>? arrange(IReadOnlyList<Guid> picks)
    {
        var arranged = piles.ToDictionary(static name => name, name => Deck.Piles.GetValueOrDefault(name) ?? []);
        return arranged.Values.SelectMany(static pile => pile).Order().SequenceEqual(picks.Order()) ? arranged : null;
    }
}

/// <summary>The player has built a deck of their picks. It is kept within these; whether it can be played they hear.</summary>
internal sealed class SaveDraftDeck : DraftRequest
{
    [JsonPropertyName("Deck")]
    public required SerializableDeck Deck { get; init; }

    public override object Refuse(string reason) => new DeckSaveFailed(Deck.DeckID);

    protected override Action? Answer(Session session, Account account, PickMode mode, Run run)
    {
        var cards = session.Server.Cards;

        if (!mode.IsArranged || run.Offer.Count > 0 || run.IsOver || !Deck.IsWhole || !Deck.IsOfSize
            || !DeckRules.IsWithin(Deck.Piles.GetValueOrDefault(DeckPiles.General, []), run.Picks, cards))
        {
            throw new RefusedException("deck");
        }

        run = run.WithDeck(Deck);
        Runs.Keep(account, mode, run);
        var saved = PickMode.DeckOf(run);
        session.SendOnceStored(new DraftDeckSaved(saved.DeckID, saved, [DeckRules.Check(saved, DeckFormat.Draft, account, cards)]));
        return null;
    }

    protected override void AnswerNone(Session session) => session.Send(new DeckSaveFailed(Deck.DeckID));
}

/// <summary>The player wants to meet their next opponent.</summary>
internal sealed class PlayDraftGame : DraftRequest
{
    /// <summary>As they see it; none if the server has put it together.</summary>
    [JsonPropertyName("Deck")]
    public SerializableDeck? Deck { get; init; }

    public override object Refuse(string reason) => new MatchQueueJoinFailed(reason);

    protected override Action? Answer(Session session, Account account, PickMode mode, Run run)
    {
        var cards = session.Server.Cards;

        if (run.Offer.Count > 0 || run.IsOver)
        {
            throw new RefusedException("runs.over");
        }

        if (mode.IsArranged && Deck is { IsWhole: true })
        {
            run = run.WithDeck(Deck);
        }

        if (mode.IsArranged && (Deck is { IsWhole: true, IsOfSize: false } || !PickMode.CanPlay(run, account, cards)))
        {
            throw new RefusedException("runs.deck");
        }

        Runs.Keep(account, mode, run);
        Printed[] deck = [.. run.Piles[DeckPiles.General].Select(card => Printings.Of(cards.Set).Find(card)!)];

        return () => session.Server.Runs.Play(session, mode, run, new PlayerSetup(deck));
    }

    protected override void AnswerNone(Session session) => session.Send(new MatchQueueJoinFailed("runs.none"));
}

/// <summary>The player takes what their run has brought.</summary>
internal sealed class ClaimDraftRewards : DraftRequest
{
    protected override Action? Answer(Session session, Account account, PickMode mode, Run run)
    {
        if (run.IsOver)
        {
            End(session, account, mode, run);
        }
        else
        {
            session.SendOnceStored(mode.Tell(session.Server, account, run));
        }

        return null;
    }

    protected override void AnswerNone(Session session) => session.Send(new VantrelDraftEnded([]));

    public static void End(Session session, Account account, PickMode mode, Run run) => session.Server.Runs.End(
        session,
        account,
        mode,
        static rewards => new VantrelDraftEnded(rewards),
        () => session.SendOnceStored(new DraftEnded(run.ID, new Named(run.IsWon ? "WonDraft" : "LostDraft"), [], [])));
}

/// <summary>The player gives up.</summary>
internal sealed class ResignDraft : DraftRequest
{
    protected override Action? Answer(Session session, Account account, PickMode mode, Run run)
    {
        ClaimDraftRewards.End(session, account, mode, run);
        return null;
    }

    protected override void AnswerNone(Session session) => session.Send(new VantrelDraftEnded([]));
}
