/*
 * Counts a won match as 1 if its deeds are whole and pass the test that the subclass hands to the
 * base constructor, otherwise as 0. The tests don't exclude each other: a win with 45 health, no
 * wounds and 6 own turns is unhurt, healthy and quick at once.
 */
using vantrel.server.content;

namespace vantrel.server.quests.counting;

/// <summary>Wins of which not every one counts.</summary>
internal abstract class SpecialWins(Func<Deeds, bool> isSpecial) : Counter
{
    protected sealed override Func<Deeds, int> ReadRest(Phrase words) => deeds => deeds.HasWon && deeds.IsWhole && isSpecial(deeds) ? 1 : 0;
}

/// <summary>With hardly any health left.</summary>
internal sealed class CloseWins() : SpecialWins(static deeds => deeds.Health == 1);

internal sealed class UnhurtWins() : SpecialWins(static deeds => deeds.Wounds == 0);

internal sealed class HealthyWins() : SpecialWins(static deeds => deeds.Health >= Health)
{
    public const int Health = 40;
}

/// <summary>Without losing a unit.</summary>
internal sealed class WholeWins() : SpecialWins(static deeds => deeds.Losses == 0);

internal sealed class QuickWins() : SpecialWins(static deeds => deeds.OwnTurns <= Turns)
{
    public const int Turns = 6;
}

/// <summary>
/// Wins in 7 to 12 own turns are neither quick nor late.
/// </summary>
internal sealed class LateWins() : SpecialWins(static deeds => deeds.OwnTurns > Turns)
{
    public const int Turns = 12;
}
