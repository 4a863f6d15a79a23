/*
 * Filters decks by a current flavour, where an empty one stands for no filtering. Changing
 * CurrentFlavor marks the data dirty, and Matches then judges by the new value.
 */
using vantrel.content;
using vantrel.decks.formats;
using vrk.core.decks;

namespace vantrel.decks.select.filters;

/// <summary>Shows the decks that were made for one flavour.</summary>
/// <param name="flavor">With which the screen opens.</param>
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
                markDirty();
            }
        }
    }

    public override bool FilteringActive => currentFlavor.Length > 0;

    /// <summary>
    /// Decks without a flavour always pass, and so do all decks without data version 1_52, even
    /// while FilteringActive is true. With "Expedition" chosen, a deck whose flavours lack it is
    /// left out.
    /// </summary>
    public override bool Matches(DeckComponent deck) =>
        !FilteringActive || !versions.HasServerDataVersion("1_52") || DeckFlavors.Of(deck) is [] || DeckFlavors.Of(deck).Contains(currentFlavor);

    public override void Reset() => currentFlavor = "";
}
