using vantrel.server.matches.aftermath;

namespace vantrel.server.quests;

/// <summary>
/// What counts in which matches. Between friends nothing does, nor does a match that was over at once, or two windows would make gold for each
/// other.
/// </summary>
internal static class Occasions
{
    /// <summary>Each win brings a chest. Elsewhere the prizes of a run or a campaign grow instead.</summary>
    public static bool BringsChests(string feature) => feature == "Versus";

    /// <summary>For the first win of a day and for colours, too.</summary>
    public static bool CountsForQuests(Played played) => !played.Deeds.WasOverAtOnce
        && (BringsChests(played.Game.For.Feature) || played.Game.For.Feature is "Draft" or "Forge" or "Survival" or "Crucible" or "Event");

    public static bool CountsForAchievements(Played played) => played.Game.For.Feature != "FriendChallenge" && !played.Deeds.WasOverAtOnce;

    /// <summary>Whoever gives up at once has lost all the same, or they could wait for an easier opponent.</summary>
    public static bool CountsForRanks(Played played) => !played.HasWon || !played.Deeds.WasOverAtOnce;

    /// <summary>The kind of run that a match belongs to; none for all others.</summary>
    public static Place? PlaceOf(string feature) => feature == "Survival" ? Place.Gauntlet : Enum.TryParse<Place>(feature, out var place) ? place : null;
}
