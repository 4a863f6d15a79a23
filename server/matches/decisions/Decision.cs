namespace vantrel.server.matches.decisions;

/// <summary>
/// What a player has to decide, with all that is allowed. Offers to clients, the computer's tries and the check of answers come
/// from this one list, so what is offered is accepted, and nothing else is.
/// </summary>
internal sealed record Decision(int Seat, Question Question, IReadOnlyList<Option> Options)
{
    /// <summary>Whether to do nothing is allowed too.</summary>
    public bool CanPass { get; init; }

    /// <summary>Whose ability or fight it is about; otherwise the player.</summary>
    public Entity Source { get; init; } = Entity.Player(Seat);

    /// <summary>The damage that an attacker has left for its blockers, or which of the player's first hands it is.</summary>
    public int Amount { get; init; }

    /// <summary>Of the attackers, those that must be among them if any attack, and do so alone if the player passes.</summary>
    public IReadOnlyList<Entity> MustAttack { get; init; } = [];

    /// <summary>Blocks that are allowed by themselves. They block as many taunting attackers as can be, and so must all others.</summary>
    public IReadOnlyList<Move> LeastBlocks { get; init; } = [];

    /// <summary>Attackers that have to be blocked as far as possible.</summary>
    public IReadOnlyList<Entity> Taunting { get; init; } = [];

    /// <summary>Who attacks, while it is open whom. The player can also take back the attack: then it is as if they had never begun it.</summary>
    public IReadOnlyList<Entity> Attackers { get; init; } = [];

    public bool Allows(Answer answer) => answer.Moves switch
    {
        [] => CanPass || Attackers.Count > 0,
        [var move] when move.Act is not (Act.Attack or Act.Block) => isOffered(move),
        var moves => moves.Select(move => move.Source).Distinct().Count() == moves.Count && moves[0].Act switch
        {
            Act.Attack => moves.All(move => move.Act == Act.Attack && isOffered(move))
                && MustAttack.All(unit => moves.Any(move => move.Source == unit)),
            Act.Block => moves.All(move => move.Act == Act.Block && isOffered(move))
                && Taunting.Count(unit => moves.Any(move => move.Targets[0] == unit)) == LeastBlocks.Count,
            _ => false,
        },
    };

    private bool isOffered(Move move) => Options.Any(option => option.Allows(move));
}
