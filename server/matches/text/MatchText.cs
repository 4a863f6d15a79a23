/*
 * Writes a match as plain lines of text, one call of write for each happening that has something
 * to say. Hear keeps the stack of open scopes and asks lineFor for the words, which gives null for
 * whatever needs none. The innermost scope decides whether some lines are left out, because the
 * scope has already said as much. Scopes that are told again after a decision are tracked but not
 * written twice. Describe can also be called by itself, for a summary of one side.
 */
using System.Text.RegularExpressions;
using vantrel.server.cards;
using vantrel.server.cards.rules;
using vantrel.server.matches.decisions;
using vantrel.server.matches.happenings;
using vantrel.server.matches.state;

namespace vantrel.server.matches.text;

/// <summary>
/// Tells a match in the words of the cards, a line for each thing that happens, to somebody who may see all cards. Those in play
/// have the numbers that stand for them in written answers.
/// </summary>
internal sealed partial class MatchText(Action<string> write, params string[] names) : IWitness
{
    /// <summary>
    /// Indexed by seat, so callers give either no names or one for each of the two seats.
    /// </summary>
    private readonly string[] names = names is [] ? ["Ann", "Ben"] : names;
    /// <summary>
    /// The innermost scope is on top. Each Over pops one, so each Scope has to be pushed, even if
    /// no line is written for it.
    /// </summary>
    private readonly Stack<Scope> scopes = [];

    // What goes on after a decision is told again, but not to readers.
    private readonly HashSet<Scope> told = new(ReferenceEqualityComparer.Instance);

    /// <summary>
    /// When off, a card is named without the number that tells it from others of the same name.
    /// </summary>
    public bool ShowsNumbers { get; init; } = true;

    public void Hear(Match match, Happening happening)
    {
        switch (happening)
        {
            case Over:
                scopes.Pop();
                return;
            case Scope scope:
                scopes.Push(scope);

                // The push above has to come before this return: a scope that is told again gets
                // its own Over, which would otherwise pop a scope that is still open.
                if (!told.Add(scope))
                {
                    return;
                }

                break;
        }

        if (lineFor(match, happening) is { } line)
        {
            write(line);
        }
    }

    /// <summary>
    /// Finds the words for a happening, or null if it needs none. Where a kind has two arms, the
    /// narrower comes first: a Play without targets before any other Play, a match with a winner
    /// before a draw. Influence is mentioned only directly within an ability.
    /// </summary>
    private string? lineFor(Match match, Happening happening)
    {
        return happening switch
        {
            MatchBegan begun => $"{names[0]} and {names[1]} begin a match. {names[begun.First]} has the first turn.",
            HandRedrawn redrawn => $"{names[redrawn.Seat]} takes another hand.",
            HandKept kept => $"{names[kept.Seat]} keeps {list(match.Players[kept.Seat].Hand.Select(card => match.CardOf(card).ToString()))}.",
            TurnBegan turn => $"\nTurn {turn.Round}: {names[turn.Seat]}\n{Describe(match, 0)}\n{Describe(match, 1)}",
            InfluenceGained gained when isWithin<AbilityHappens>() => $"{names[gained.Seat]} gains {gained.Color} influence.",
            LoopStopped => "The abilities set each other off without end. The rest of them is dropped.",
            MatchEnded { Winner: { } winner } end => $"{names[winner]} wins: {names[1 - winner]} {reason(end.Why)}.",
            MatchEnded => "It is a draw: both have no health left.",

            Play { Targets.Count: 0 } play => $"{names[play.Seat]} plays {match.CardOf(play.Card)}.",
            Play play => $"{names[play.Seat]} plays {match.CardOf(play.Card)} on {list(play.Targets.Select(name))}.",
            Resolution spell => $"{match.CardOf(spell.Spell.Card)} takes effect.",
            AbilityHappens ability => $"{name(ability.Source)}: {plain(ability.Line.Text)}",
            Moved moved => lineForMove(moved),
            Transformed transformed => $"{name(transformed.Old)} becomes {name(transformed.New)}.",
            AegisHeld held => $"The Aegis of {name(held.Unit)} holds.",
            WarcrySounded warcry => $"{names[match.Find(warcry.Unit)!.Owner]}'s next unit gets +{warcry.Bonus}/+{warcry.Bonus}.",
            SecondWind wind => $"{name(wind.Unit)} has a second wind.",
            Revenge revenge => $"{name(revenge.Unit)} has its revenge.",
            Changed changed => lineForChange(match, changed),

            Attacks { With: Act.Attack } attack => $"{name(attack.Attacker)} attacks {name(attack.Target)}.",
            Attacks attack => $"{name(attack.Attacker)} fights {name(attack.Target)}.",
            Blocks block => $"{name(block.Blocker)} blocks {name(block.Attacker)}.",
            LeftFight left when !isWithin<Death>() => $"{name(left.Fighter)} is out of the fight.",
            Damage damage => $"{name(damage.Source)} deals {damage.Amount} damage to {name(damage.To)}.",
            Cure cure => $"{names[cure.Seat]} gains {cure.Amount} health.",
            LifeStolen stolen => $"{names[stolen.Seat]} gains {stolen.Amount} health by {name(stolen.Source)}.",
            Death death => $"{name(death.Card)} {(match.CardOf(death.Card).IsUnit ? "dies" : "breaks")}.",
            _ => null,
        };

        string name(Entity entity) => this.name(match, entity);

        // Cards that enter or leave play go by name, with their number; the others are in no place
        // where a number would help. A pair without an arm, such as from hand to play, gives no
        // line. Directly within a Death, leaving play is silent, since the line of the Death has
        // told it.
        string? lineForMove(Moved moved) => (moved.From, moved.To) switch
        {
            (Place.Deck, Place.Hand) => $"{names[moved.Owner]} draws {match.CardOf(moved.Card)}.",
            (Place.Deck, Place.Void) => $"{match.CardOf(moved.Card)} goes from {names[moved.Owner]}'s deck to the void.",
            (Place.Hand, Place.Void) => $"{names[moved.Owner]} discards {match.CardOf(moved.Card)}.",
            (Place.Void, Place.Hand) => $"{match.CardOf(moved.Card)} returns from the void to {names[moved.Owner]}'s hand.",
            (Place.Market, Place.Hand) => $"{names[moved.Owner]} draws {match.CardOf(moved.Card)} from the market.",
            (Place.Void, Place.Play) => $"{name(moved.Card)} comes into play from {names[moved.Owner]}'s void.",
            (Place.Nowhere, Place.Play) => $"{names[moved.Owner]} gets {name(moved.Card)}.",
            (Place.Play, Place.Hand) => $"{name(moved.Card)} returns to {names[moved.Owner]}'s hand.",
            (Place.Play, Place.Nowhere) when !isWithin<Death>() => $"{name(moved.Card)} is gone.",
            (Place.Play, Place.Void) when !isWithin<Death>() => $"{name(moved.Card)} goes to {names[moved.Owner]}'s void.",
            _ => null,
        };
    }

    /// <summary>
    /// Looks at the innermost scope only: what happens in a scope nested within a Death isn't
    /// within the Death here.
    /// </summary>
    private bool isWithin<TScope>() => scopes.TryPeek(out var scope) && scope is TScope;

    private string name(Match match, Entity entity) =>
        entity.IsPlayer ? names[entity.Seat] : ShowsNumbers ? $"{match.CardOf(entity)} {entity}" : $"{match.CardOf(entity)}";

    /// <summary>
    /// Gives at most one line for a change, the first that applies: stunned, then silenced, then
    /// new numbers or keywords. For a player only armor counts.
    /// </summary>
    private string? lineForChange(Match match, Changed changed)
    {
        var (before, now) = (changed.Before, changed.Now);
        // Keeps what is set now and wasn't before, so a unit that was stunned already isn't
        // announced again.
        var gained = now.Status & ~before.Status;
        // An earlier look equal to default means that there is nothing to compare with. Then only
        // a stun or a silence is told, not the first numbers.
        var isKnown = before != default;

        // The comparison takes MaxHealth and not Health, so damage alone gives no line here;
        // Damage has one of its own.
        return changed.Of.IsPlayer
            ? isKnown && now.Armor != before.Armor ? $"{name(match, changed.Of)} has {now.Armor} armor." : null
            : gained.HasFlag(Status.Stunned) ? $"{name(match, changed.Of)} is stunned."
            : gained.HasFlag(Status.Silenced) ? $"{name(match, changed.Of)} is silenced."
            : (isKnown && (before.Strength, before.MaxHealth, before.Keywords) != (now.Strength, now.MaxHealth, now.Keywords))
                ? $"{name(match, changed.Of)} is {described(now)}."
            : null;
    }

    /// <summary>What a player has in a line.</summary>
    public string Describe(Match match, int seat)
    {
        var player = match.Players[seat];
        // What follows the name depends on the kind: a site has its health, a relic weapon
        // strength and health, a relic nothing, an attachment its bearer, and the rest their
        // current look. The kinds are checked before IsAttachment, so a relic weapon gets its
        // numbers in any case.
        var inPlay = match.InPlay.Where(card => card.Owner == seat).Select(card => name(match, card.Entity) + (card.Printed.Kind switch
        {
            CardKind.Site => $" {card.Health}",
            CardKind.RelicWeapon => $" {card.Strength}/{card.Health}",
            CardKind.Relic => "",
            _ when card.Printed.IsAttachment => $" on {name(match, card.Bearer)}",
            _ => $" {described(Look.At(match, card))}",
        }));
        return $"{names[seat]}: {player.Health} health, {player.MaxPower} power, {player.Hand.Count} cards; {list(inPlay)}";
    }

    /// <summary>
    /// Aegis, Killer and SecondWind are listed only while the status still has them, Revenge only
    /// until the status says Revenged. A unit with strength 2 and 3 of 5 health whose Aegis is used
    /// up reads "2/3 of 5".
    /// </summary>
    private static string described(Look look)
    {
        // Not what has helped already.
        var keywords = look.Keywords
            & ~(look.Status.HasFlag(Status.Aegis) ? 0 : Keywords.Aegis)
            & ~(look.Status.HasFlag(Status.Killer) ? 0 : Keywords.Killer)
            & ~(look.Status.HasFlag(Status.SecondWind) ? 0 : Keywords.SecondWind)
            & ~(look.Status.HasFlag(Status.Revenged) ? Keywords.Revenge : 0);
        var health = look.Health == look.MaxHealth ? $"{look.Health}" : $"{look.Health} of {look.MaxHealth}";
        return $"{look.Strength}/{health}{(keywords == Keywords.None ? "" : $" {keywords}")}";
    }

    /// <summary>
    /// Completes a sentence that starts with the loser's name, so each text begins with a verb. An
    /// ending without an arm reads as resigning.
    /// </summary>
    private static string reason(Ending why) => why switch
    {
        Ending.Health => "has no health left",
        Ending.EmptyDeck => "has no card left to draw",
        Ending.TooLate => "has had only this turn",
        _ => "resigns",
    };

    /// <summary>
    /// An empty list becomes "nothing", so that sentences about an empty hand or board still read
    /// well.
    /// </summary>
    private static string list(IEnumerable<string> things) => string.Join(", ", things) is { Length: > 0 } all ? all : "nothing";

    /// <summary>Without marks for clients.</summary>
    private static string plain(string text) => marks().Replace(text, "${number}");

    /// <summary>
    /// Takes out anything in angle brackets and a condition at the very end of the text, and puts
    /// the second number in place of a variable: "Deal [var: 0, 3] damage" becomes "Deal 3 damage".
    /// Only the variable fills the group "number"; for the other two it is empty, so they vanish.
    /// </summary>
    [GeneratedRegex(@"<[^>]*>|\[var: \d+, (?<number>\d+)\]| \[if: .*\]$", RegexOptions.ExplicitCapture)]
    private static partial Regex marks();
}
