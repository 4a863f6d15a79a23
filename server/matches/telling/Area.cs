using System.Text.Json;

namespace vantrel.server.matches.telling;

/// <summary>Where cards can lie on the board. The first ones are each player's own, the last ones are there once.</summary>
internal enum Area
{
    Deck,

    /// <summary>The void.</summary>
    Discard,

    Hand,
    Field,
    ManaPile,
    RemoveFromGamePile,

    /// <summary>The market.</summary>
    ConjurePile,

    /// <summary>Where clients show a card before it goes to its place.</summary>
    PresentationOne,

    PresentationTwo,
    OverflowArea,
    MulliganPile,

    Stack,
    PresentDraw,
    KeywordIMarker,
    PresentScout,
}

internal static class Areas
{
    public static readonly Area[] OfPlayers = [.. Enum.GetValues<Area>().Where(area => area < Area.Stack)];
    public static readonly Area[] OfMatch = [.. Enum.GetValues<Area>().Where(area => area >= Area.Stack)];

    /// <summary>Where cards can lie that a player can't see, so that they have to be told how many there are.</summary>
    public static readonly Area[] Hidden = [Area.Deck, Area.Hand, Area.MulliganPile, Area.ConjurePile];

    /// <summary>The client's name for it.</summary>
    public static string NameOf(Area area) => JsonNamingPolicy.CamelCase.ConvertName(area.ToString());
}
