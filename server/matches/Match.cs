using vantrel.server.cards;
using vantrel.server.matches.abilities;
using vantrel.server.matches.decisions;
using vantrel.server.matches.events;
using vantrel.server.matches.happenings;
using vantrel.server.matches.records;
using vantrel.server.matches.state;
using vantrel.server.matches.turns;

namespace vantrel.server.matches;

/// <summary>
/// A match between two players. It knows no client, no clock, and no chance but its own dice: in goes an answer, out come what
/// happened and the next decision. The same cards, seed and answers make the same match.
/// </summary>
internal sealed class Match
{
    private readonly MatchSetup setup;
    private Decision?[] open = new Decision?[2];
    private Agenda? agenda;
    private Step? asking;
    private OpenScope? scopes;
    private History? history;
    private Player[] players = [new(0), new(1)];
    private List<CardInPlay> inPlay = [];
    private List<Printed> cards = [];
    private Dice dice;
    private int arrivals;

    private Match(MatchSetup setup, IWitness? witness)
    {
        this.setup = setup;
        dice = new Dice(setup.Seed);
        Report = witness is null ? null : new Report(this, witness);
    }

    /// <summary>Where all that happens is told; none in copies.</summary>
    public Report? Report { get; private set; }

    /// <summary>How it ended.</summary>
    public MatchEnded? Result { get; private set; }

    public ref Dice Dice => ref dice;

    public IReadOnlyList<Player> Players => players;

    /// <summary>Of both players, the oldest first.</summary>
    public IReadOnlyList<CardInPlay> InPlay => inPlay;

    /// <summary>The spell that takes effect next, or does so now.</summary>
    public Spell? Stack { get; set; }

    /// <summary>What is attacked now, and by whom.</summary>
    public fights.Attack? Attack { get; set; }

    /// <summary>Whose turn it is.</summary>
    public int Active { get; set; }

    public int Round { get; set; }

    public Phase Phase { get; private set; }

    /// <summary>Which main phase of the turn it is: the second comes after the attack.</summary>
    public int MainPhase { get; private set; }

    /// <summary>Whether this turn's attack is over.</summary>
    public bool HasAttacked { get; set; }

    /// <summary>Abilities that were set off and have yet to happen.</summary>
    public Waiting Waiting { get; private set; } = new();

    /// <summary>Those that have had their revenge: they keep it wherever they go.</summary>
    public List<Entity> Revenged { get; private set; } = [];

    /// <summary>Whether the turn is over but for the other player's last word, which is hardly ever worth it, unless there is a spell to answer.</summary>
    public bool IsTurnEnding => this is { Phase: Phase.End, Stack: null };

    /// <summary>Whether whoever has not won at the end of the first turn has lost.</summary>
    public bool IsOneTurn => setup.IsOneTurn;

    /// <summary>What was decided last.</summary>
    public History? Latest => history;

    /// <summary>What repeats the match up to now.</summary>
    public MatchRecord Record => RecordUpTo(history);

    /// <summary>Both players have their first hands and decide whether to keep them.</summary>
    public static Match Begin(MatchSetup setup, IWitness? witness = null)
    {
        var match = new Match(setup, witness);
        match.Do(setup.IsMidway ? new Midway(setup) : new Opening(setup));
        match.run();
        return match;
    }

    /// <summary>What repeats the match up to something that was decided in it; null for its beginning.</summary>
    public MatchRecord RecordUpTo(History? decided) => new(setup, History.InOrder(decided));

    /// <summary>What this player has to decide now. But for the first hands only one player has.</summary>
    public Decision? DecisionOf(int seat) => open[seat];

    /// <summary>Goes on until somebody has to decide again. An answer that isn't allowed changes nothing.</summary>
    /// <returns>Whether it was allowed.</returns>
    /// <exception cref="MatchFaultException">The match is broken.</exception>
    public bool Answer(int seat, Answer answer)
    {
        if (open[seat] is not { } decision || !decision.Allows(answer))
        {
            return false;
        }

        history = new History(seat, answer, history);

        try
        {
            open[seat] = null;
            OpenScope.Resume(scopes, Report);
            asking!.Answered(this, decision, answer);
            run();
            return true;
        }
        catch (Exception fault)
        {
            throw new MatchFaultException(Record, fault);
        }
    }

    public void Resign(int seat)
    {
        if (Result is null)
        {
            history = new History(seat, null, history);
            Array.Clear(open);
            End(1 - seat, Ending.Resigned);
            Report?.Tell(Result!);
        }
    }

    /// <summary>Goes its own way from here, and tells nobody unless told to.</summary>
    public Match Copy(IWitness? witness = null)
    {
        var copy = (Match)MemberwiseClone();
        copy.open = [.. open];
        copy.players = [players[0].Copy(), players[1].Copy()];
        copy.inPlay = new List<CardInPlay>(inPlay.Count + 4);

        foreach (var card in inPlay)
        {
            copy.inPlay.Add(card.Copy());
        }

        copy.cards = [.. cards];
        copy.Waiting = Waiting.Copy();
        copy.Revenged = [.. Revenged];
        copy.Report = witness is null ? null : new Report(copy, witness);
        copy.Report?.LookAround(quietly: true);
        return copy;
    }

    /// <summary>
    /// A copy as it may be for all that this player knows, while they have to decide: their deck lies in another order, the enemy's hidden
    /// cards are others, and so is chance.
    /// </summary>
    public Match Imagine(int seat, ulong seed, IWitness? witness = null)
    {
        var copy = Copy(witness);
        copy.history = new History(seat, null, history) { Imagined = seed };
        copy.dice = new Dice(seed);
        var deck = copy.players[seat].Deck;

        // What comes out must not depend on how it lies.
        deck.Sort((one, other) => one.Number.CompareTo(other.Number));
        copy.dice.Shuffle(deck);
        var enemy = copy.players[1 - seat];
        List<Entity> unseen = [.. enemy.Deck, .. enemy.Hand, .. enemy.Market];

        foreach (var (i, card) in Guess.CardsOf(copy, enemy, unseen).Index())
        {
            copy.cards[unseen[i].Number - Entity.FirstCard] = card;
        }

        return copy;
    }

    /// <summary>What stands on a card, wherever it is.</summary>
    public Printed CardOf(Entity card) => cards[card.Number - Entity.FirstCard];

    /// <summary>None if the card isn't in play.</summary>
    public CardInPlay? Find(Entity card)
    {
        foreach (var one in inPlay)
        {
            if (one.Entity == card)
            {
                return one;
            }
        }

        return null;
    }

    /// <summary>The weapon with which a player fights.</summary>
    public CardInPlay? RelicWeaponOf(int seat)
    {
        foreach (var card in inPlay)
        {
            if (card.Owner == seat && card.Printed.Kind == CardKind.RelicWeapon)
            {
                return card;
            }
        }

        return null;
    }

    /// <summary>Adds a card that nobody has seen yet, or no longer as what it was.</summary>
    public Entity Make(Printed card)
    {
        cards.Add(card);
        return new Entity(cards.Count - 1 + Entity.FirstCard);
    }

    public CardInPlay Put(Entity card, int owner, Entity bearer)
    {
        var added = new CardInPlay(card, CardOf(card), owner, ++arrivals) { Bearer = bearer };
        inPlay.Add(added);
        return added;
    }

    public void Remove(CardInPlay card) => inPlay.Remove(card);

    /// <summary>These come next, in this order, before all that was to be done.</summary>
    public void Do(params ReadOnlySpan<Step> next)
    {
        for (var i = next.Length - 1; i >= 0; i--)
        {
            agenda = new Agenda(next[i], agenda);
        }
    }

    /// <summary>The step goes on with the answer.</summary>
    public void Ask(Step step, Decision decision)
    {
        asking = step;
        open[decision.Seat] = decision;
    }

    /// <summary>All that is told until <see cref="Close"/> belongs to it, whatever is decided meanwhile.</summary>
    public void Open(Scope scope)
    {
        scopes = new OpenScope(scope, scopes);
        Report?.Tell(scope);
    }

    public void Close()
    {
        scopes = scopes!.Outer;
        Report?.Tell(Over.Instance);
    }

    public void Enter(Phase phase, int main = 0)
    {
        if (phase != Phase || main != MainPhase)
        {
            (Phase, MainPhase) = (phase, main);
            Report?.Tell(new PhaseBegan(phase, main));
        }
    }

    /// <param name="winner">None if both have lost.</param>
    public void End(int? winner, Ending why) => Result ??= new MatchEnded(winner, why);

    private void run()
    {
        while (open[0] is null && open[1] is null && Result is null)
        {
            Settling.Settle(this);

            if (Result is null && !Waiting.BeginNext(this, agenda!.First))
            {
                var step = agenda.First;
                agenda = agenda.Rest;
                step.Do(this);
            }
        }

        Report?.LookAround();
        OpenScope.Interrupt(scopes, Report);

        if (Result is { } result)
        {
            Report?.Tell(result);
        }
    }
}
