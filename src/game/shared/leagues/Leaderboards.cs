using vantrel.decks.formats;
using vrk.core.switchboard;

namespace vantrel.leagues;

/// <summary>The boards on which players compare themselves, and the ladders that they are about.</summary>
public static class Leaderboards
{
    public static readonly (VantrelLeagues League, string Board)[] All =
    [
        (VantrelLeagues.Draft, "LimitedLeaderboard"),
        (VantrelLeagues.Constructed, "RankedLeaderboard"),
        (VantrelLeagues.Expedition, "ExpeditionLeaderboard"),
    ];

    /// <summary>Whether there is a board for the format with few sets.</summary>
    public static bool HasExpedition => Finder.TryFind(out FeatureSwitchboard? features) && features.Initialized && features.GetStatus("rankedexpedition");

    /// <summary>The ladder for which the next ranked match counts, with the kind of decks that the player likes best.</summary>
    public static VantrelLeagues OfNextMatch =>
        HasExpedition && PregameDeckFormatUtil.GetDeckFormatNameFromPrefs() == DeckFormatData.EXPEDITION_FLAVOR
            ? VantrelLeagues.Expedition
            : VantrelLeagues.Constructed;

    /// <summary>Those that the server keeps now.</summary>
    public static List<string> Open => [.. All.Where(static one => one.League != VantrelLeagues.Expedition || HasExpedition).Select(static one => one.Board)];
}
