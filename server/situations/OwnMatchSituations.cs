namespace vantrel.server.situations;

// Matches that the content describes. The first ones guide the player.

/// <summary>Power pays for units, which attack from their next turn on.</summary>
internal sealed class MatchLampOne() : MatchSituation("lamp 1");

/// <summary>Units block, and their wounds heal.</summary>
internal sealed class MatchLampTwo() : MatchSituation("lamp 2");

/// <summary>Fast spells wait for a good moment.</summary>
internal sealed class MatchLampThree() : MatchSituation("lamp 3");

/// <summary>Who flies is blocked by few.</summary>
internal sealed class MatchLampFour() : MatchSituation("lamp 4");

/// <summary>Cards want their colours.</summary>
internal sealed class MatchLampFive() : MatchSituation("lamp 5");

/// <summary>A match from its first hand on.</summary>
internal sealed class MatchLampSix() : MatchSituation("lamp 6");

/// <summary>A match that has to be won in one turn.</summary>
internal sealed class MatchPuzzle() : MatchSituation("Room for Two");
