namespace vantrel.server.quests;

/// <summary>
/// What is counted in which matches. Friends who challenge each other play for nothing. Players read the rest in the texts "quest.where", "quest.wins.where"
/// and "achievement.where".
/// </summary>
internal static class Occasions
{
    /// <summary>Each win brings a chest. Elsewhere the prizes of a run or a campaign grow instead.</summary>
    public static bool BringsChests(string feature) => feature == "Versus";

    /// <summary>For the first win of a day and for colours, too.</summary>
    public static bool CountForQuests(string feature) =>
        BringsChests(feature) || feature is "Draft" or "Forge" or "Survival" or "Crucible" or "Event";

    public static bool CountForAchievements(string feature) => feature != "FriendChallenge";

    /// <summary>The kind of run that a match belongs to; none for all others.</summary>
    public static Place? PlaceOf(string feature) => feature == "Survival" ? Place.Gauntlet : Enum.TryParse<Place>(feature, out var place) ? place : null;
}
