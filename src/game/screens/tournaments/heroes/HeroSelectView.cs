/*
 * Fills the hero choice from the context object that SelectHeroCommand prepares, and publishes the
 * hero being looked at through one SelectedData. OnStarted puts that SelectedData on the
 * SubscriptionProvider, then filters and sorts the archetypes, hands them to the list and
 * preselects the first. Event_Select replaces the selection later, and going back reads the return
 * scene from the same context.
 */
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.collection.preview;
using vantrel.context;
using vantrel.data;
using vantrel.decks.edit.filters;
using vantrel.input;
using vantrel.navigation;
using vrk.core.archetypes;
using vrk.core.binding.lists;
using vrk.core.collection;
using vrk.core.data;
using vrk.core.input.modules;
using vrk.core.ui.lists;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tournaments.heroes;

/// <summary>The screen on which <see cref="SelectHeroCommand"/> lets the player choose. The heroes that they own come first.</summary>
public sealed class HeroSelectView : Component, IGoBackHandler
{
    [Authored]
    private ItemList list = null!;

    [Authored]
    private Text title = null!;

    [Authored]
    private Text words = null!;

    private SelectedData selected = null!;

    /// <summary>The player looks at a hero.</summary>
    public void Event_Select(object hero)
    {
        selected.Selected = ((ArchetypeComponent)hero).Composition;
        StartTask(EventSystem.Current.GoOnFromChoice());
    }

    public void GoBack()
    {
        // Without a preview context, or with a null ReturnScene, nothing happens here, yet
        // TryGoBack still returns true.
        if (ContextObjectUtil.GetContextObjectByComponent<CardPreviewContext>(CardPreviewContext.ContextName)?.ReturnScene is { } scene)
        {
            CommandUtil.Execute(new SceneTransition(scene));
        }
    }

    bool IGoBackHandler.TryGoBack()
    {
        GoBack();
        return true;
    }

    protected override void OnStarted()
    {
        // The provider gets its data before the context is checked, so the early return below
        // still leaves a SelectedData, with nothing selected, for subscribers.
        selected = new SelectedData();
        this.GetComponentOrThrow<SubscriptionProvider>().Data = new DataComposition(selected);

        if (ContextObjectUtil.GetContextObject(CardPreviewContext.ContextName) is not { } context)
        {
            Log.Warning("Reached the choice of a hero without anybody asking for one.");
            return;
        }

        var (only, filters) = (context.TryGetOne<ListData<ArchetypeID>>(), context.GetMany<DeckEditFilterData>());
        var collection = Collection.Find();
        // A missing ID list lets every archetype through, because null != false is true, but an
        // empty list lets none through. With no filters TrueForAll is true. OrderByDescending is
        // stable, so owned heroes move to the front while the comparer's order holds within both
        // groups.
        ArchetypeComponent[] heroes =
        [
            .. Archetypes.Find().All.Values
                .Where(card => only?.List.Contains(card.ArchetypeID) != false
                    && card.GetAttribute(VantrelAttributes.IsPremium).Value != true
                    && Array.TrueForAll(filters, filter => filter.Matches(card)))
                .Order(CollectionComparer.Default).OrderByDescending(card => collection.GetTotalCount(card.ArchetypeID) > 0),
        ];
        list.SetData(heroes);
        // If no hero passes, the array is empty and the selection stays null.
        selected.Selected = heroes.FirstOrDefault()?.Composition;
        (title.Value, words.Value) = (L.LT(context.GetOne<BasicName>().Name ?? ""), L.LT(context.GetOne<BasicDescription>().Description ?? ""));
    }
}
