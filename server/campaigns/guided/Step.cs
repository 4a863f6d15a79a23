using vantrel.server.cards;
using vantrel.server.matches;
using vantrel.server.matches.decisions;

namespace vantrel.server.campaigns.guided;

/// <summary>What the guide does when the player has to decide something.</summary>
/// <param name="When">What they have to decide.</param>
/// <param name="Turn">In which turn of theirs, or which enemy turn, from 1; null for any.</param>
internal sealed record Step(Question When, int? Turn)
{
    /// <summary>Read before the player can do anything.</summary>
    public IReadOnlyList<Words> Read { get; init; } = [];

    /// <summary>What is lit up while the player reads, by the client's name for it; null for nothing.</summary>
    public string? LitUp { get; init; }

    /// <summary>What the opponent says.</summary>
    public Words? Voice { get; init; }

    /// <summary>The card that is shown in large, and what is said of it then.</summary>
    public (Subject Card, Words Words)? Shown { get; init; }

    public Words? Say { get; init; }

    /// <summary>What the arrow points at: a card, or a place as clients call it.</summary>
    public Subject? Point { get; init; }

    /// <summary>What the arrow goes on to once the player has chosen that card; null for nothing, or <see cref="Target"/>.</summary>
    public Subject? Aim { get; init; }

    /// <summary>The one thing that the player can do. What else they try is held back.</summary>
    public Subject? Only { get; init; }

    /// <summary>What <see cref="Only"/> is aimed at; null for whatever the player wants.</summary>
    public Subject? Target { get; init; }

    /// <summary>What the player can't use yet, though they may do all else.</summary>
    public Card? Not { get; init; }

    /// <summary>Only while this one blocks.</summary>
    public Card? Blocker { get; init; }

    /// <summary>Whether anything that the player could do is held back.</summary>
    public bool HoldsBack => Only is not null || Not is not null;

    /// <summary>Why nothing else can be done.</summary>
    public Words? Else { get; init; }

    /// <summary>Whether it is time for this step. One that speaks of a card waits until the card is there, or is left out.</summary>
    public bool Fits(Match match, Decision decision) =>
        decision.Question == When
        // Blocks and answers belong to the turn in which they are asked for.
        && (Turn is null || Turn == (match.Round + 1) / 2)
        && (Blocker is null || match.Attack?.Blocks.Any(block => match.CardOf(block.Blocker).Card == Blocker) == true)
        && (Not is null || decision.Options.Any(option => uses(match, option.Source, Not)))
        && (Only is null || MoveOf(match, decision) is not null)
        && (Shown is not var (shown, _) || shown.Find(match, decision) is not null)
        && (Point is null || Point.IsPlace || Point.Find(match, decision) is not null);

    public override string ToString() => string.Join(' ',
    [
        .. Read.Select(static words => words.Text),
        Voice is null ? null : $"\"{Voice.Text}\"",
        Shown?.Words.Text,
        Say?.Text,
        Point is null ? null : $"[{Point}]",
        Only is null ? null : $"(only {Only}{(Target is null ? "" : $" > {Target}")})",
        Not is null ? null : $"(not {Not.Name})",
    ]);

    /// <summary>Whether the player can answer so.</summary>
    public bool Allows(Match match, Decision decision, Answer answer) =>
        (Not is null || !answer.Moves.Any(move => uses(match, move.Source, Not)))
            && (MoveOf(match, decision) is not { } only || answer.Moves.Any(move => move.Source == only.Source));

    /// <summary>
    /// Whether the player did something else than they were told, and the advice is still good. After an attack only power is: the rest was said
    /// with the attack in mind. The attack itself is good advice in the next turn too.
    /// </summary>
    public bool Outlasts(Match match, Answer answer) => When == Question.Main && (answer.Moves is not [var move, ..]
        ? Point?.Place == Subject.Attacker
        : move.Act == Act.Attack
            ? Point?.Card?.Kind == CardKind.Power
            : Not is not null || (Point is not null && (Point.Card is null || !uses(match, move.Source, Point.Card))));

    /// <summary>The one thing that can be done, as the rules know it. Null if it can't.</summary>
    public Move? MoveOf(Match match, Decision decision)
    {
        foreach (var option in decision.Options)
        {
            if (Only?.Is(match, option.Source, decision.Seat) != true || option.Steps.Any(step => step.From.Count < step.Count))
            {
                continue;
            }

            Entity[] targets = [.. option.Steps.SelectMany(step => Target is null
                ? step.From.Take(step.Count)
                : step.From.Where(one => Target.Is(match, one, decision.Seat)).Take(step.Count))];

            if (targets.Length == option.Steps.Sum(step => step.Count))
            {
                return new Move(option.Act, option.Source, option.Number, targets);
            }
        }

        return null;
    }

    private static bool uses(Match match, Entity source, Card card) => new Subject(card).Is(match, source, seat: 0);
}

/// <summary>Something that a script speaks of.</summary>
/// <param name="Card">Null for a player, an attacker or a place.</param>
/// <param name="Place">A place as clients call it; "me" and "him" for the players, "attacker" for whoever of the player's can attack.</param>
internal sealed record Subject(Card? Card, string Place = "")
{
    public const string Me = "me";
    public const string Him = "him";
    public const string Attacker = "attacker";

    public override string ToString() => Card?.Name ?? Place;

    /// <summary>Whether it is nothing that the match knows.</summary>
    public bool IsPlace => Card is null && Place is not (Me or Him or Attacker);

    public bool Is(Match match, Entity entity, int seat) => Card is null
        ? entity == Entity.Player(Place == Me ? seat : 1 - seat)
        : !entity.IsPlayer && entity != Entity.None && match.CardOf(entity).Card == Card;

    /// <summary>Where it is. Of their own cards only one counts that the player can use now.</summary>
    public Entity? Find(Match match, Decision decision)
    {
        if (Place == Attacker)
        {
            return decision.Options.Where(static option => option.Act == Act.Attack).Select(static option => (Entity?)option.Source).FirstOrDefault();
        }

        if (Card is null)
        {
            return IsPlace ? null : Entity.Player(Place == Me ? decision.Seat : 1 - decision.Seat);
        }

        return decision.Options.Select(static option => option.Source)
            .Concat(match.InPlay.Where(card => card.Owner != decision.Seat).Select(static card => card.Entity))
            .Where(entity => Is(match, entity, decision.Seat))
            .Select(static entity => (Entity?)entity)
            .FirstOrDefault();
    }
}
