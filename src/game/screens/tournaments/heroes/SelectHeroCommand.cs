using System.Collections;
using vantrel.cards;
using vantrel.collection;
using vantrel.collection.preview;
using vantrel.context;
using vantrel.data;
using vantrel.decks.edit.filters;
using vantrel.navigation;
using vrk.core.archetypes;
using vrk.core.binding.lists;
using vrk.core.data;

namespace vantrel.tournaments.heroes;

/// <summary>Lets the player choose the hero around whom their deck for a tournament is built. The tournament's screens know the hero from then on.</summary>
/// <param name="limitedSelections">The heroes between whom they can choose; null for all.</param>
public sealed class SelectHeroCommand(IEnumerable<ArchetypeID>? limitedSelections) : Command, IReceivesInterrupt, IIDSelection<ArchetypeID?>
{
    private DataComposition? context;

    public bool SelectionComplete => SelectedID is not null;

    /// <summary>Null until then, and if the player went elsewhere.</summary>
    public ArchetypeID? SelectedID { get; private set; }

    public void Interrupted() => ContextObjectUtil.CleanupContextObject(CardPreviewContext.ContextName, context);

    protected override IEnumerator execute()
    {
        ContextObjectUtil.CleanupContextObject(CardPreviewContext.ContextName, warnIfMissing: false);
        context = ContextObjectUtil.CreateContextObject(CardPreviewContext.ContextName);
        var (choice, heroes) = (new SelectedData<ArchetypeID>(), new SupertypeFilterData());
        heroes.SelectedValues.Add(Supertypes.Hero);
        context.Add(
            new BasicName("heroselect.title"),
            new BasicDescription("heroselect.description"),
            choice,
            heroes,
            new CardPreviewContext { ReturnScene = VtrScenes.TournamentSelect, SortType = CollectionViewProvider.SortType.Collection });

        if (limitedSelections is not null)
        {
            context.Add(new ListData<ArchetypeID>(limitedSelections));
        }

        yield return new VisitScreen(VtrScenes.CardSelect, () => !isHere(context) || choice.Selected is not null);

        // Another command may have asked for something else.
        if (!isHere(context))
        {
            yield break;
        }

        SelectedID = choice.Selected;
        ContextObjectUtil.CleanupContextObject(CardPreviewContext.ContextName, warnIfMissing: false);

        if (ContextObjectUtil.GetContextObject(TournamentContext.ContextName) is not { } tournament)
        {
            yield break;
        }

        if (tournament.TryGetOne<SelectedData<ArchetypeID>>() is { } known)
        {
            known.Selected = SelectedID;
        }
        else
        {
            tournament.Add(new SelectedData<ArchetypeID>(SelectedID));
        }
    }

    private static bool isHere(DataComposition context) => ContextObjectUtil.GetContextObject(CardPreviewContext.ContextName) == context;
}
