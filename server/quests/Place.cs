namespace vantrel.server.quests;

/// <summary>The kinds of runs in which quests can ask for something, by the names that clients have for the ways there.</summary>
internal enum Place
{
    Gauntlet,
    Forge,
    Crucible,
    Draft,
}
