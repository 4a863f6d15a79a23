namespace vantrel.server.matches.state;

/// <summary>A spell that waits for answers, above those that were played before it.</summary>
/// <param name="Chosen">Its targets.</param>
internal sealed record Spell(Entity Card, int Owner, IReadOnlyList<Choice> Chosen, Spell? Below);

/// <summary>What was chosen for one of the targets that a card's text asks for.</summary>
/// <param name="Clause">Which effect of the line.</param>
/// <param name="Target">Which target of the effect.</param>
internal readonly record struct Choice(int Clause, int Target, Entity Entity);
