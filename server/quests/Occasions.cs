namespace vantrel.server.quests;

/// <summary>
/// What is counted in which matches. A new kind of match counts. Whoever takes one out says so to players, too, in the texts "quest.where" and
/// "achievement.where"; that later wins bring chests only here, they read in "quest.wins.where".
/// </summary>
internal static class Occasions
{
    /// <summary>Each win brings a chest. Elsewhere the prizes of a run or a campaign grow instead.</summary>
    public static bool BringsChests(string feature) => feature == "Versus";

    /// <summary>For the first win of a day and for colours, too.</summary>
    public static bool CountForQuests(string feature) =>
        feature is not ("FriendChallenge" or "MicroCampaign" or "ChapterBattle" or "Puzzle" or "Demo");

    public static bool CountForAchievements(string feature) => feature != "FriendChallenge";

    /// <summary>The kind of run that a match belongs to; none for all others.</summary>
    public static Place? PlaceOf(string feature) => feature == "Survival" ? Place.Gauntlet : Enum.TryParse<Place>(feature, out var place) ? place : null;
}
