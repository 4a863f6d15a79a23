using vantrel.server.cards.rules;

namespace vantrel.server.matches.decisions;

/// <summary>One thing that a player may do.</summary>
/// <param name="Number">Of a plan or a colour.</param>
/// <param name="Steps">What has to be chosen for it, each from the entities that are allowed.</param>
internal sealed record Option(Act Act, Entity Source, int Number, IReadOnlyList<TargetStep> Steps)
{
    public Option(Act act, Entity source, params TargetStep[] steps)
        : this(act, source, 0, steps)
    {
    }

    public bool Allows(Move move)
    {
        if (move.Act != Act || move.Source != Source || move.Number != Number || move.Targets.Count != Steps.Sum(step => step.Count))
        {
            return false;
        }

        var next = 0;

        foreach (var step in Steps)
        {
            var chosen = move.Targets.Skip(next).Take(step.Count);

            if (!chosen.All(step.From.Contains) || chosen.Distinct().Count() < step.Count)
            {
                return false;
            }

            next += step.Count;
        }

        return true;
    }
}

/// <summary>A choice that belongs to an option.</summary>
/// <param name="Count">How many of them, neither more nor less.</param>
internal sealed record TargetStep(IReadOnlyList<Entity> From, int Count = 1)
{
    /// <summary>For which effect of the text it is, and for which of its targets; none for what the rules themselves ask.</summary>
    public Effect? Effect { get; init; }

    public int Clause { get; init; }

    public int Target { get; init; }
}
