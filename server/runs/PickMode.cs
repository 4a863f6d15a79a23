using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.cards.live;
using vantrel.server.decks;
using vantrel.server.economy.packs;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.rewards;
using vantrel.server.sessions;

namespace vantrel.server.runs;

/// <summary>A run whose deck the player picks, card by card.</summary>
internal abstract class PickMode : RunMode
{
    /// <summary>As clients call it.</summary>
    public abstract string DraftMode { get; }

    /// <summary>The class of its state.</summary>
    public abstract string StateName { get; }

    /// <summary>How often the player picks.</summary>
    public abstract int Picks { get; }

    /// <summary>Whether the player builds the deck of what they have picked. Otherwise they play with all of it.</summary>
    public virtual bool IsArranged => false;

    /// <summary>As clients call the deck of the last run; none where nobody wants it again.</summary>
    public virtual string? DeckTag => null;

    public static IEnumerable<PickMode> AllOfThem => All.OfType<PickMode>();

    public override object Tell(LocalServer server, Account account, Run run) => new DraftStateUpdated(run.ID, UserState.Of(this, run));

    public override void Ended(Session session, Account account, Run run)
    {
        if (DeckTag is { } tag && run.Piles.GetValueOrDefault(DeckPiles.General, []).Length > 0)
        {
            LastDecks.Keep(session, account, tag, DeckOf(run));
        }
    }

    /// <summary>What so many wins bring beside chests, as players are told before they begin: packs of the newest set.</summary>
    public virtual Reward[] Announce(RunRules rules, int wins, CardSet cards) => packsFor(rules, wins, cards);

    public override IEnumerable<Reward> MoreFor(LocalServer server, Account account, Run run) =>
        packsFor(server.Runs.RulesOf(this), run.Wins, server.Cards.Set);

    /// <summary>Begins one with its first offer.</summary>
    public abstract Run Begin(Account account, RunBook book, Edition cards, PackRules packs, Random random);

    /// <summary>The player has taken a card that they were offered.</summary>
    public abstract Run Pick(Run run, Guid card, RunBook book, Edition cards, Random random);

    /// <summary>The opponents whom they meet with their deck, the weakest first.</summary>
    protected static Rival[] MeetAll(Run run, IEnumerable<(IReadOnlyList<Printed> Deck, double Worth)> decks) =>
        [.. run.Rivals.Zip(decks.OrderBy(static one => one.Worth), static (rival, one) => rival with { Deck = $"{new PlayerSetup(one.Deck)}" })];

    /// <summary>Whether a run can be played with the deck.</summary>
    public static bool CanPlay(Run run, Account account, Edition cards) =>
        DeckRules.IsWithin(run.Piles.GetValueOrDefault(DeckPiles.General, []), run.Picks, cards)
            && DeckRules.Check(DeckOf(run), DeckFormat.Draft, account, cards).Valid;

    public static SerializableDeck DeckOf(Run run) => new(run.ID, run.DeckName, [], run.Piles.ToDictionary());

    private static Reward[] packsFor(RunRules rules, int wins, CardSet cards) =>
        rules.PacksFor(wins) is > 0 and var count ? [ArchetypeReward.Several(cards.Packs[^1].ID, count)] : [];
}
