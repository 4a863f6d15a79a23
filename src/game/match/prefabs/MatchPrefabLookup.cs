using vantrel.prefabs;

namespace vantrel.match.prefabs;

/// <summary>Gives a match the templates of its effects and movements.</summary>
public sealed class MatchPrefabLookup : PrefabLoader;
