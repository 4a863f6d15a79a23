using vantrel.server.matches.decisions;

namespace vantrel.server.matches.fights;

/// <summary>As many taunting attackers as possible must be blocked.</summary>
internal static class Taunt
{
    /// <returns>A block for each of them that can be blocked while the others are too.</returns>
    public static IReadOnlyList<Move> LeastBlocks(List<Option> blocks, List<Entity> taunting)
    {
        if (taunting.Count == 0)
        {
            return [];
        }

        var attackers = new Entity[blocks.Count];

        foreach (var attacker in taunting)
        {
            assign(attacker, []);
        }

        return [.. blocks.Select((block, i) => new Move(Act.Block, block.Source, attackers[i])).Where(move => move.Targets[0] != Entity.None)];

        // Takes a blocker from another attacker if that one finds a new blocker.
        bool assign(Entity attacker, HashSet<int> tried)
        {
            for (var i = 0; i < blocks.Count; i++)
            {
                if (blocks[i].Steps[0].From.Contains(attacker) && tried.Add(i) && (attackers[i] == Entity.None || assign(attackers[i], tried)))
                {
                    attackers[i] = attacker;
                    return true;
                }
            }

            return false;
        }
    }
}
