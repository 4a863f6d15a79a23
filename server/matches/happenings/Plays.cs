using vantrel.server.cards.rules;
using vantrel.server.matches.state;

namespace vantrel.server.matches.happenings;

/// <summary>A card is played from the hand.</summary>
/// <param name="Targets">Those chosen with it.</param>
internal sealed record Play(int Seat, Entity Card, IReadOnlyList<Entity> Targets) : Scope;

/// <summary>A spell that waited for answers takes effect, then goes to the void.</summary>
internal sealed record Resolution(Spell Spell) : Scope;

/// <summary>An ability happens.</summary>
internal sealed record AbilityHappens(Entity Source, Line Line) : Scope;

/// <summary>An effect is about to touch these. Those that were chosen when a spell was played are not among them.</summary>
internal sealed record Reaches(Entity Source, Effect Effect, IReadOnlyList<Entity> Targets) : Happening;

/// <summary>Units are made.</summary>
internal sealed record Creation(Entity Source) : Scope;

/// <summary>A card goes from one place to another.</summary>
/// <param name="Owner">Whose places these are.</param>
/// <param name="Bearer">Who carries it from now on.</param>
internal sealed record Moved(Entity Card, int Owner, Place From, Place To, Entity Bearer = default) : Happening;

/// <summary>A unit became another one, in the same place.</summary>
internal sealed record Transformed(Entity Old, Entity New) : Happening;

/// <summary>A spell or ability did nothing to a unit.</summary>
internal sealed record AegisHeld(Entity Unit) : Happening;

/// <summary>The next unit of this player gets so much.</summary>
internal sealed record WarcrySounded(Entity Unit, int Bonus) : Happening;

/// <summary>Chance has chosen what a unit gets.</summary>
internal sealed record KeywordDrawn(Entity Unit, cards.Keyword Drawn, IReadOnlyList<cards.Keyword> From) : Happening;

/// <summary>What is seen of a player or a card in play has changed.</summary>
internal sealed record Changed(Entity Of, Look Before, Look Now) : Happening;

internal enum Place
{
    /// <summary>Where tokens come from and go to.</summary>
    Nowhere,

    Deck,

    /// <summary>The hand before both players have decided to keep theirs.</summary>
    FirstHand,

    Hand,

    /// <summary>Where power cards lie.</summary>
    Power,

    Play,
    Stack,
    Void,
    Market,
}
