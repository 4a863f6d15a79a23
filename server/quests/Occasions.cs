namespace vantrel.server.quests;

/// <summary>What counts in which matches, by what they are played for. Between friends nothing does, or two windows would make gold for each other.</summary>
internal static class Occasions
{
    /// <summary>Each win brings a chest. Elsewhere the prizes of a run or a campaign grow instead.</summary>
    public static bool BringsChests(string feature) => feature == "Versus";

    /// <summary>For the first win of a day, too.</summary>
    public static bool CountsForQuests(string feature) => BringsChests(feature) || feature is "Draft" or "Forge" or "Survival" or "Crucible" or "Event";

    /// <summary>The kind of run that a match belongs to; none for all others.</summary>
    public static Place? PlaceOf(string feature) => feature == "Survival" ? Place.Gauntlet : Enum.TryParse<Place>(feature, out var place) ? place : null;
}
