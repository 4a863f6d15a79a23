using System.Collections;
using vantrel.decks.edit;
using vantrel.decks.edit.filters;
using vantrel.decks.formats;
using vantrel.decks.formats.rules;
using vantrel.decks.model;
using vantrel.prompts;
using vrk.core.archetypes;

namespace vantrel.decks.commands;

/// <summary>
/// Makes the deck that is being built one for the other constructed format, if the player wants it once they know which cards that costs.
/// </summary>
/// <param name="formatData">Says what the deck is for.</param>
/// <param name="deck">Hears that there is something to save.</param>
/// <param name="removeFromDeck">Takes away one copy.</param>
/// <param name="removeFromMarket">Takes away one copy.</param>
/// <param name="deckCards">The main deck.</param>
/// <param name="marketCards">The market.</param>
public sealed class ConvertDeckFormatCommand(
    DeckFormatData formatData,
    OpenDeck deck,
    Action<ArchetypeID> removeFromDeck,
    Action<ArchetypeID> removeFromMarket,
    IReadOnlyCollection<ArchetypeStack> deckCards,
    IReadOnlyCollection<ArchetypeStack> marketCards) : Command
{
    /// <summary>The format that a deck of this one can be made one of.</summary>
    public static string OtherThan(string? flavor) =>
        flavor == DeckFormatData.DefaultDeckFlavor ? DeckFormatData.EXPEDITION_FLAVOR : DeckFormatData.DefaultDeckFlavor;

    protected override IEnumerator execute()
    {
        var target = OtherThan(formatData.DeckFlavor);
        var (fromDeck, fromMarket) = target == DeckFormatData.EXPEDITION_FLAVOR ? (forbidden(deckCards), forbidden(marketCards)) : ([], []);
        ArchetypeStack[] all = [.. fromDeck, .. fromMarket];
        var isWhole = target == DeckFormatData.EXPEDITION_FLAVOR && all.Length == 0;
        var names = all.Select(static stack => stack.RenderComposition.GetOne<NameLookup>().Name).Distinct();
        var question = new BinaryPrompt(
            L.LT($"deckbuilder.convert.{target}{(isWhole ? ".whole" : "")}", all.Sum(static stack => stack.Count), string.Join(",\n", names)),
            "prompt.convertdeckformat.choices.negative",
            "prompt.convertdeckformat.choices.positive",
            dismissChoice: false);
        yield return new DisplayVantrelPrompt(VantrelModalScope.Scene, question);

        if (!question.Result)
        {
            yield break;
        }

        formatData.DeckFlavor = target;

        // The other format may not have the sets that the player looks at, and offers no way to leave them.
        formatData.TryGetOne<SetFilterData>()?.Reset();
        deck.UnsavedChanges = true;
        remove(fromDeck, removeFromDeck);
        remove(fromMarket, removeFromMarket);
    }

    private static ArchetypeStack[] forbidden(IReadOnlyCollection<ArchetypeStack> cards) =>
        Finder.FindOrThrow<DeckValidationProvider>()
            .GetValidator(PregameDeckFormatUtil.ExpeditionDeckFormatID)
            ?.DeckRulesOfType<AllowedCardsRule>()
            .ToArray() is { } rules
            ? [.. cards.Where(stack => !Array.TrueForAll(rules, rule => rule.ValidateArchetype(stack.ActiveArchetype)))]
            : [];

    /// <summary>Regular and premium copies are different cards in the deck.</summary>
    private static void remove(ArchetypeStack[] stacks, Action<ArchetypeID> removeOne)
    {
        foreach (var stack in stacks)
        {
            for (var count = stack.Count; count > 0; count--)
            {
                removeOne(stack.GetIDToSubtract());
            }
        }
    }
}
