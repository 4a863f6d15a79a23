using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.preferences;
using vrk.core.attributes;
using vrk.core.decks;

namespace vantrel.decks.select.filters;

/// <summary>Shows the decks that were made for one flavour. The game remembers the one that the player chooses as their favourite.</summary>
/// <param name="flavor">With which the screen opens. A tournament has chosen that, not the player.</param>
public sealed class DeckFlavorFilterData(string flavor) : DeckSelectFilterData
{
    private readonly ServerDataVersionProvider versions = Finder.FindOrThrow<ServerDataVersionProvider>();
    private string currentFlavor = flavor;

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
