using vantrel.server.cards.rules;
using vantrel.server.matches.happenings;
using vantrel.server.matches.state;

namespace vantrel.server.matches.abilities;

/// <summary>Once, an enemy spell or ability does nothing to a unit: no effect of it, also where it is about "each" unit.</summary>
internal static class Aegis
{
    /// <returns>The targets that are left.</returns>
    public static (Deed Deed, IReadOnlyList<Entity> Left) Protect(Match match, Deed deed, IReadOnlyList<Entity> targets)
    {
        List<Entity>? left = null;

        for (var i = 0; i < targets.Count; i++)
        {
            var target = targets[i];
            var isProtected = deed.Protected.Contains(target);

            if (!isProtected && match.Find(target) is { } unit && Holds(match, unit, deed.Owner))
            {
                deed = deed with { Protected = [.. deed.Protected, target] };
                isProtected = true;
            }

            if (isProtected)
            {
                left ??= [.. targets.Take(i)];
            }
            else
            {
                left?.Add(target);
            }
        }

        return (deed, left ?? targets);
    }

    /// <summary>Uses it up, if the unit has it and the other player is the one who touches it.</summary>
    public static bool Holds(Match match, CardInPlay unit, int by)
    {
        if (unit.Owner == by || !unit.CanUse(Keywords.Aegis))
        {
            return false;
        }

        unit.Used |= Keywords.Aegis;
        match.Report?.Tell(new AegisHeld(unit.Entity));
        return true;
    }
}
