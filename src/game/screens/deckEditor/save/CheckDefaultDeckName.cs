/*
 * Gives an unnamed deck a name made from its colours, and leaves any other name alone. SaveDeck
 * runs it before EnsureUniqueDeckName, which can then number the new name if another deck has it.
 */
using System.Collections;
using vantrel.cards;
using vantrel.decks.edit;
using vantrel.decks.edit.lists;

namespace vantrel.deckEditor.save;

/// <summary>Names a deck after its colours if the player hasn't named it.</summary>
public sealed class CheckDefaultDeckName(IDeckEditorModel model) : Command
{
    protected override IEnumerator execute()
    {
        if (model.Composition.GetOne<DeckName>() is { IsUnnamed: true } name)
        {
            // Power is left out, so a colour that only power cards give doesn't get into the name.
            var colors = model.Composition.GetOne<DeckAndSideboardCards>().GetThresholdColors(includePower: false).Main.Select(nameOf).ToArray();
            // Two colours fill the text for two; four or more share one text that names none.
            name.Name = colors switch
            {
                [] => L.LT("deck.defaultname"),
                [var one] => L.LT("deckbuilder.autoname.one", one),
                [var one, var two] => L.LT("deckbuilder.autoname.two", one, two),
                [var one, var two, var three] => L.LT("deckbuilder.autoname.three", one, two, three),
                _ => L.LT("deckbuilder.autoname.multi"),
            };
        }

        yield break;
    }

    /// <summary>
    /// Any colour without a case of its own gets the last text.
    /// </summary>
    private static string nameOf(Colors color) => L.LT(color switch
    {
        Colors.Fire => "tooltips.deckbuilder.sigilRed",
        Colors.Time => "tooltips.deckbuilder.sigilYellow",
        Colors.Justice => "tooltips.deckbuilder.sigilGreen",
        Colors.Primal => "tooltips.deckbuilder.sigilBlue",
        _ => "tooltips.deckbuilder.sigilPurple",
    });
}
