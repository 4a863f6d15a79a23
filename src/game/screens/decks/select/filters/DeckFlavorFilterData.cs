using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.preferences;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.decks.select.filters;

/// <summary>Shows the decks that were made for one flavour, which the game remembers as the player's favourite.</summary>
public sealed class DeckFlavorFilterData : DeckSelectFilterData
{
    private readonly ServerDataVersionProvider versions = Finder.FindOrThrow<ServerDataVersionProvider>();
    private string currentFlavor = "";

    public string CurrentFlavor
    {
        get => currentFlavor;
        set
        {
            if (currentFlavor != value)
            {
                currentFlavor = value;
                Prefs.Instance.PreferredDeckFlavor.Set(value);
                markDirty();
            }
        }
    }

    public override bool FilteringActive => currentFlavor.Length > 0;

    public override bool Matches(DeckComponent deck) =>
        !FilteringActive || !versions.HasServerDataVersion("1_52")
        || ((ReadOnlyAttributes)deck!).GetAttribute(VantrelAttributes.DeckFormatFlavors).Value is not { } flavors || flavors.Contains(currentFlavor);

    public override void Reset() => currentFlavor = "";
}
