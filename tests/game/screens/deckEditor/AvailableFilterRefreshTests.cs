/*
 * Checks where the list of available cards stands after a filter changes while the deck editor is
 * open. The constructor waits until the CardIndex is ready, and only then loads the DeckBuilder
 * scene and takes its card area and its data. Tests change the filter sets in that data directly,
 * run two frames so that the list can follow, and compare StartingIndex with the filtered
 * CollectionCards.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.deckEditor;
using vantrel.deckEditor.table;
using vantrel.decks.edit.filters;
using vantrel.decks.edit.lists;

namespace vantrel.tests.deckEditor;

/// <summary>The deck has two colours, and the cards beside it more than one page. As for most players, they were read on an earlier screen.</summary>
public sealed class AvailableFilterRefreshTests : IDisposable
{
    private readonly SignedInGame game = new("half-a-deck", "Collection");
    private readonly AvailableCardArea area;
    private readonly DataComposition data;

    public AvailableFilterRefreshTests()
    {
        game.WaitForThreads(() => game.Find<CardIndex>().IsReady);
        game.Engine.Scenes.Load("DeckBuilder");
        game.WaitForThreads(() => game.Engine.Scenes.Current.Name == "DeckBuilder");
        game.Settle();
        area = game.Find<AvailableCardArea>();
        data = Finder.FindOrThrow<DeckEditScene>().Model.Composition;
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void CardThatIsStillThere_KeepsItsPlaceOnThePage()
    {
        var all = data.GetOne<CollectionCards>();
        area.StartingIndex = area.IndexChangeAmount * 2;
        game.RunFrames(2);
        // ToList reads the page now; left lazy, the query would run over the filtered list.
        var page = all.Items.Skip(area.StartingIndex).Take(area.IndexChangeAmount).Select(static stack => stack.ActiveArchetypeID).ToList();

        data.GetOne<CostFilterData>().SelectedValues.UnionWith([0, 1, 2, 3, 4]);
        game.RunFrames(2);
        var kept = page.FindLastIndex(card => all.IndexOf(card) >= 0);
        // The last card of the old page that is still listed keeps its slot: from slot 5, and now
        // at index 14, it puts the start at 9. A card that comes before its old slot gives 0.
        Assert.Equal(Math.Max(0, all.IndexOf(page[kept]) - kept), area.StartingIndex);
    }

    [Fact]
    public void NewColor_IsWhereTheListGoes()
    {
        var colors = data.GetOne<ColorFilterData>();
        colors.SelectedValues.Remove(Colors.Shadow);
        // Without these frames the colour would be back before any frame had run without it.
        game.RunFrames(2);
        colors.SelectedValues.Add(Colors.Shadow);
        game.RunFrames(2);
        Assert.Contains(
            Colors.Shadow, data.GetOne<CollectionCards>().Items[area.StartingIndex].ActiveArchetype.GetAttribute(VantrelAttributes.ColorList).Value!);
        Assert.True(area.StartingIndex > 0);
    }

    [Fact]
    public void PageTurner_IsThere_WhereThereIsAnotherPage()
    {
        Assert.Contains(game.Texts(), isPage);
        data.GetOne<CostFilterData>().SelectedValues.UnionWith([7]);
        game.RunFrames(2);
        // At least one card is left, so the page text goes for want of a second page, not of
        // cards.
        Assert.InRange(data.GetOne<CollectionCards>().Items.Count, 1, area.IndexChangeAmount);
        Assert.DoesNotContain(game.Texts(), isPage);

        static bool isPage(string text) => text.StartsWith("Page ", StringComparison.Ordinal);
    }

    [Fact]
    public void NewColor_ChangesNothing_WhereNoCardIsShown()
    {
        var colors = data.GetOne<ColorFilterData>();
        colors.SelectedValues.Remove(Colors.Shadow);
        data.GetOne<CostFilterData>().SelectedValues.UnionWith([99]);
        game.RunFrames(2);
        colors.SelectedValues.Add(Colors.Shadow);
        game.RunFrames(2);
        Assert.Equal((0, 0), (data.GetOne<CollectionCards>().Items.Count, area.StartingIndex));
    }
}
