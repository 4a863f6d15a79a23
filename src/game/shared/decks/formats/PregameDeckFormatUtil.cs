using vantrel.decks.model;
using vantrel.preferences;
using vrk.core.decks;

namespace vantrel.decks.formats;

/// <summary>What the player's favourite flavour means for the next game.</summary>
public static class PregameDeckFormatUtil
{
    public static DeckFormatID ExpeditionDeckFormatID { get; } = new("7c869f53-1c3f-47a5-9b8b-26c79f451a67");

    public static DeckFormatID GetDeckFormatIDFromPrefs() =>
        GetDeckFormatNameFromPrefs() == DeckFormatData.EXPEDITION_FLAVOR ? ExpeditionDeckFormatID : DeckConstants.Default.DeckFormatID;

    public static string GetDeckFormatNameFromPrefs() =>
        (string)Prefs.Instance.PreferredDeckFlavor is { Length: > 0 } flavor ? flavor : DeckFormatData.EXPEDITION_FLAVOR;

    /// <summary>The deck on which the choice opens: the one that the player chose last, or else the first. Null if there is none.</summary>
    public static DeckComponent? FindDeckFromPrefs()
    {
        var flavor = GetDeckFormatNameFromPrefs();
        var decks = VantrelDecks.GetDecksForFlavor(flavor);
        var chosen = Finder.FindOrThrow<CloudPrefsPreferredDecksByFlavor>().GetDeckByFlavor(flavor);
        return chosen is not null && decks.TryGetValue(chosen, out var deck) ? deck : decks.Values.FirstOrDefault();
    }
}
