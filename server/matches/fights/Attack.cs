using vantrel.server.matches.happenings;

namespace vantrel.server.matches.fights;

/// <summary>Who attacks and who blocks at the moment. Copies share it.</summary>
/// <param name="Target">The enemy player or one of their sites.</param>
internal sealed record Attack(Entity Target, IReadOnlyList<Entity> Attackers)
{
    public IReadOnlyList<Block> Blocks { get; init; } = [];

    /// <summary>Attackers that were blocked. They stay so, whatever becomes of their blockers.</summary>
    public IReadOnlyList<Entity> Blocked { get; init; } = [];

    /// <summary>Blockers in the order in which their attacker deals damage to them, as far as it is settled.</summary>
    public IReadOnlyList<Entity> Order { get; init; } = [];

    /// <summary>Those whose turn to be damaged is settled come first.</summary>
    public IEnumerable<Entity> BlockersOf(Entity attacker) =>
        Blocks.Where(block => block.Attacker == attacker).Select(block => block.Blocker).OrderBy(blocker => Order.Contains(blocker) ? 0 : 1);
}

internal readonly record struct Block(Entity Blocker, Entity Attacker);

internal static class Leaving
{
    /// <summary>Who dies, leaves, is stunned or transformed is out of the fight.</summary>
    public static void LeaveFight(this Match match, Entity fighter)
    {
        if (match.Attack is not { } attack)
        {
            return;
        }

        if (attack.Attackers.Contains(fighter))
        {
            match.Attack = attack with { Attackers = [.. attack.Attackers.Where(attacker => attacker != fighter)] };
            match.Report?.Tell(new LeftFight(fighter));
        }
        else if (attack.Blocks.Any(block => block.Blocker == fighter))
        {
            match.Attack = attack with { Blocks = [.. attack.Blocks.Where(block => block.Blocker != fighter)] };
            match.Report?.Tell(new LeftFight(fighter));
        }
    }
}
