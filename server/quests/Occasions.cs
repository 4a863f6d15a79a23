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
    public static bool CountsForQuests(Played played) => wasPlayed(played)
        && (BringsChests(played.Game.For.Feature) || played.Game.For.Feature is "Draft" or "Forge" or "Survival" or "Crucible" or "Event");

    public static bool CountsForAchievements(Played played) => played.Game.For.Feature != "FriendChallenge" && wasPlayed(played);

    /// <summary>Whoever gives up at once has lost all the same, or they could wait for an easier opponent.</summary>
    public static bool CountsForRanks(Played played) => !played.HasWon || wasPlayed(played);

    /// <summary>The kind of run that a match belongs to; none for all others.</summary>
    public static Place? PlaceOf(string feature) => feature == "Survival" ? Place.Gauntlet : Enum.TryParse<Place>(feature, out var place) ? place : null;

    /// <summary>Two people can end their turns as fast as they like, until one gives up.</summary>
    private static bool wasPlayed(Played played) => !played.Deeds.WasOverAtOnce && (played.IsAgainstComputer || !played.Deeds.WasGivenAway);
}
