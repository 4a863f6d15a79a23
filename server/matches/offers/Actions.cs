/*
 * Turns the act of an option into the identifier under which it is offered to clients.
 */
using vantrel.server.cards;
using vantrel.server.matches.decisions;

namespace vantrel.server.matches.offers;

/// <summary>The client's identifiers for what players can do with something. It knows those of fights.</summary>
internal static class Actions
{
    public static readonly Guid Play = StableID.Of("action play");
    public static readonly Guid Attack = new("e9276b60-4cac-478f-9642-ec855c2169a9");
    public static readonly Guid Block = new("f1af4ffb-e50d-4071-846b-f3903694b4a7");
    public static readonly Guid Killer = new("b16aec98-b4d8-4a07-bf75-010ebaf138d7");
    public static readonly Guid RelicOnUnits = new("c1847edf-52f2-4850-b8d1-6c6e441dc745");
    public static readonly Guid RelicOnPlayer = new("26be7224-85de-4e5d-946c-38d2dcd0a5d7");

    /// <summary>
    /// Relic weapons have two identifiers, and the first candidate of the first step decides: a
    /// player gives RelicOnPlayer, anything else RelicOnUnits. So that step must have a candidate.
    /// Acts without an identifier, such as Choose, throw.
    /// </summary>
    public static Guid Of(Option option) => option.Act switch
    {
        Act.Play => Play,
        Act.Attack => Attack,
        Act.Block => Block,
        Act.Killer => Killer,
        Act.RelicWeapon => option.Steps[0].From[0].IsPlayer ? RelicOnPlayer : RelicOnUnits,
        _ => throw new ArgumentOutOfRangeException(nameof(option), option.Act, "Nobody acts by this."),
    };
}
