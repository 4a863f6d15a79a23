using System.Globalization;

namespace vantrel.server.matches.decisions;

/// <summary>
/// What a player decided: one of the options, or several attackers or blockers, or nothing. Written, it reads
/// "attack:12+attack:17" or "play:31>5,8".
/// </summary>
internal sealed record Answer(params IReadOnlyList<Move> Moves)
{
    private const string pass = "pass";

    public static Answer Pass { get; } = new();

    public override string ToString() => Moves.Count == 0 ? pass : string.Join('+', Moves);

    public static Answer Parse(string text) => text == pass ? Pass : new([.. text.Split('+').Select(Move.Parse)]);
}

/// <summary>One option with the targets that were chosen for it, in the order of its steps.</summary>
internal sealed record Move(Act Act, Entity Source, int Number, IReadOnlyList<Entity> Targets)
{
    public Move(Act act, Entity source, params Entity[] targets)
        : this(act, source, 0, targets)
    {
    }

    public override string ToString()
    {
        var number = Number == 0 ? "" : $".{Number}";
        var targets = Targets.Count == 0 ? "" : $">{string.Join(',', Targets)}";
        return $"{Act.ToString().ToLowerInvariant()}:{Source}{number}{targets}";
    }

    public static Move Parse(string text)
    {
        var (action, targets) = text.Split('>') is [var before, var after] ? (before, after.Split(',')) : (text, []);
        var parts = action.Split(':', '.');
        return new(
            Enum.Parse<Act>(parts[0], ignoreCase: true),
            entity(parts[1]),
            parts.Length > 2 ? int.Parse(parts[2], CultureInfo.InvariantCulture) : 0,
            [.. targets.Select(entity)]);
    }

    private static Entity entity(string number) => new(int.Parse(number, CultureInfo.InvariantCulture));
}
