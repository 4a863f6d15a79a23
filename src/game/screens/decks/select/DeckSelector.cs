/*
 * Builds the data of the screen when the component starts, and hands it to the subscription
 * provider found from there. Both properties are null until then; afterwards they are the same
 * objects that the composition holds.
 */
using vantrel.cards;
using vantrel.decks.formats;
using vantrel.decks.select.filters;
using vrk.core.data;

namespace vantrel.decks.select;

/// <summary>Makes the data of the screen on which players look after their decks.</summary>
public sealed class DeckSelector : Component, IDeckSelector
{
    public DeckFormatData DeckFormatData { get; private set; } = null!;

    public DeckFlavorFilterData DeckFlavorFilterData { get; private set; } = null!;

    protected override void OnStarted()
    {
        var flavor = PregameDeckFormatUtil.GetDeckFormatNameFromPrefs();
        // Format and filter get the same flavour, so that they agree at the start.
        DeckFormatData = new DeckFormatData(flavor, GameModes.None, deckFormatID: null, allowFormatChange: true);
        DeckFlavorFilterData = new DeckFlavorFilterData(flavor);
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(
            new DeckSelectorModel(DeckSelectAction.Select), DeckFormatData, new SelectedData(), new DeckTextFilterData(), DeckFlavorFilterData);
    }
}
