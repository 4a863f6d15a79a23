using System.Globalization;
using vantrel.match.selection;
using vantrel.match.selection.input;
using vantrel.match.selection.nodes;
using vantrel.match.selection.pickers;
using vantrel.match.state;
using vrk.core.archetypes;
using vrk.core.attributes;
using vrk.core.data;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;
using vrk.core.match.selection.nodes;

namespace vantrel.match.dialogs;

/// <summary>Has the dialog ask what the player can't answer on the board: for options, for colours, and for cards that lie in piles.</summary>
public sealed class DialogSelectionResponder : Component
{
    /// <summary>Whoever has just answered the last question doesn't mean the next one yet, in seconds.</summary>
    private const double pause = 0.25;

    [Authored]
    private ChoiceDialog dialog = null!;

    private AnimationMatchData match = null!;
    private ISelectionNode? shown;
    private double shownSince;

    /// <summary>Those that are in question. They stay in their places while the player chooses.</summary>
    private EntityComponent[] cards = [];

    /// <summary>Whether the dialog asks something now, also while it is put aside.</summary>
    public bool IsAsking => shown is not null;

    /// <summary>Whether the player looks at the board before they answer.</summary>
    public bool IsPutAside => shown is not null && !dialog.IsOpen;

    /// <summary>Whether the dialog asks this, so that there is nothing to aim at on the board.</summary>
    public bool IsForDialog(ISelectionNode node) => node switch
    {
        _ when Finder.TryFind(out ScreenSpaceSelectionHandler? places) && places.IsScreenSpaceSelection(node) => false,
        ICustomChoice or IArchetypeCustomChoice or IDetailedCustomChoice or IDetailedRevealChoice or IIntegerSelection => true,
        _ when PromptUtil.IsOwnCost(node) => true,

        // What can be done is no question: piles are opened by a click.
        SelectionWithTargetsAndActionsNode => false,
        IEntityListSelection list => liesInPiles(list),
        _ => false,
    };

    protected override void OnStarted() => match = AnimationMatchData.Find();

    protected override void OnFrame()
    {
        var node = Finder.TryFind(out Selection? selection) && match.Initialized ? selection.CurrentChoice : null;
        node = node is not null && IsForDialog(node) ? node : null;

        if (node == shown)
        {
            return;
        }

        if (shown is not null)
        {
            dialog.Close();
            match.Entities?.RemoveTemporaryEntities();
        }

        (shown, shownSince) = (node, Time.Unscaled);
        cards = node is IEntityListSelection list ? [.. findCards(list)] : [];

        if (node is not null)
        {
            var asker = findAsker(node);
            dialog.Open(
                nameOf(asker),
                ((node as ICostedSelection)?.CostedSelectionContext.SecondaryPrompt ?? node.Prompt)?.DisplayText ?? "",
                [.. findOptions(node)],
                choose,
                about: findSubject(node) ?? (EntityUtil.IsCard(asker) ? asker.Composition : null));
            showWayOut(node);
        }
    }

    private static string nameOf(EntityComponent? entity) => entity?.TryGetOne<NameData>()?.Name ?? "";

    /// <summary>Whether there is nothing on the board to press.</summary>
    private bool liesInPiles(IEntityListSelection list)
    {
        var (available, chosen) = (list.AvailableSelections, list.PreviousSelections);
        return available.Count + chosen.Count > 0 && areInPiles(available) && areInPiles(chosen);
    }

    private bool areInPiles(IReadOnlyList<EntityID> entities)
    {
        for (var i = 0; i < entities.Count; i++)
        {
            if (EntityUtil.AreaOf(match.Entities!.Find(entities[i])?.Parent) is not (EntityUtil.DISCARD or EntityUtil.DECK or EntityUtil.MARKET))
            {
                return false;
            }
        }

        return true;
    }

    private EntityComponent? findAsker(ISelectionNode node)
    {
        var id = node switch
        {
            TopBottomCustomChoiceTargetInfoNode { Target: { } card } => card,
            ICustomChoice { SourceEntity: { } source } => source,
            IArchetypeCustomChoice choice => choice.SourceEntity,
            IDetailedCustomChoice choice => choice.SourceEntity,
            _ => SelectionUtil.GetRootSelection(node, overrideServerGetFirst: true) ?? (node.Root as IDetailedCustomChoice)?.SourceEntity,
        };

        // It may be on its way into the match.
        return match.Entities!.Find(id) ?? ((node.Root as IDetailedCustomChoice)?.Choices.FirstOrDefault(card => card.EntityID == id) is { } unknown ? make(unknown) : null);
    }

    private IEnumerable<ChoiceOption.Option> findOptions(ISelectionNode node) => node switch
    {
        ICustomChoice { Choices: var choices } => choices.Select(choice => describe(node, choice)),
        IArchetypeCustomChoice { Buttons: var cards } => (cards ?? []).Select(static card => new ChoiceOption.Option(
            Archetypes.Find().Create(new ArchetypeID(Guid.NewGuid()), new MutableAttributes(card)).Composition)),
        IIntegerSelection { Min: var least, Max: var most } =>
            Enumerable.Range(least, most - least + 1).Select(static number => new ChoiceOption.Option(Card: null, number.ToString(CultureInfo.CurrentCulture))),
        IDetailedCustomChoice detailed => detailed.Choices.Zip(
            detailed.ChoicePreferences, (card, preference) => preference == TargetPreference.Unselectable
                ? new ChoiceOption.Option(make(card).Composition, Selectable: false, Note: L.LT("board.question.locked")) : new ChoiceOption.Option(make(card).Composition)),
        ICostedSelection costed when PromptUtil.IsOwnCost(node) => findPayments(costed),
        IEntityListSelection list => cards.Select(card => new ChoiceOption.Option(
            card.Composition,
            countOf(card.EntityID, list as IDetailedRevealChoice),
            Selectable: list.AvailableSelections.Contains(card.EntityID) || list.PreviousSelections.Contains(card.EntityID),
            Chosen: list.PreviousSelections.Contains(card.EntityID))),
        _ => [],
    };

    /// <summary>In the order of <see cref="pay"/>.</summary>
    private IEnumerable<ChoiceOption.Option> findPayments(ICostedSelection costed)
    {
        var list = (IEntityListSelection)costed;
        var free = isFirstOwn(costed) ? 1 : 0;
        var (count, most) = (Math.Max(0, list.PreviousSelections.Count - free), list.MaxToSelect - free);
        return
        [
            new(Card: null, L.LT("board.cost.less"), "minus", Selectable: costed.MayCancel || list.PreviousSelections.Count > 0),
            new(Card: null, L.LT("board.cost.more", costed.CostedSelectionContext.Cost), "plus", Selectable: list.AvailableSelections.Count > 0,
                Note: L.LT("amplify.countOutOfTotal", count, most)),
            new(Card: null, L.LT("board.cost.done", costed.CurrentCost), "check", Selectable: costed.MayAdvance),
        ];
    }

    /// <summary>What can be paid for, if it isn't the card that asks.</summary>
    private static DataComposition? findSubject(ISelectionNode node) =>
        (node as ICostedSelection)?.CostedSelectionContext.EntityData?.ArchetypeID is { } known && Archetypes.Find().TryGetArchetype(known, out var archetype)
            ? archetype.Composition : null;

    /// <summary>Whether the first time is what the card costs anyway. Without it there is nothing to pay for.</summary>
    private static bool isFirstOwn(ICostedSelection costed) => costed.CostedSelectionContext.FirstSelectionOverrideCost is not null;

    private void pay(ICostedSelection costed, int option)
    {
        var list = (IEntityListSelection)costed;

        if (option == 0)
        {
            var isOver = list.PreviousSelections.Count <= (isFirstOwn(costed) ? 1 : 0);

            if (isOver)
            {
                Finder.FindOrThrow<PlaymatInput>().TakeBack();
                return;
            }

            list.Unselect(list.PreviousSelections[^1]);
        }
        else if (option == 1)
        {
            list.Select(list.AvailableSelections[0]);
        }

        if (option == 2 || (option == 1 && list.AvailableSelections.Count == 0))
        {
            costed.Root.Advance();
        }
        else
        {
            dialog.Refresh([.. findOptions(costed)]);
        }
    }

    private static ChoiceOption.Option describe(ISelectionNode node, LocalizableTextVariables choice) =>
        node is RuneCustomChoiceNode or RuneCustomChoiceTargetInfoNode
            ? new(Card: null, L.LT("board.color." + choice.ID.ToLowerInvariant()), choice.ID + "-stone")
            : new(Card: null, choice.DisplayText);

    /// <summary>One card stands for all that are alike.</summary>
    private static string? countOf(EntityID card, IDetailedRevealChoice? revealed) =>
        ChoiceOption.CountOf(revealed?.ValidTargetCounts.GetValueOrDefault(card) ?? 1);

    private IEnumerable<EntityComponent> findCards(IEntityListSelection list) => list is IDetailedRevealChoice revealed
        ? revealed.RevealedEntities.Where(card => revealed.ValidTargetCounts.Count == 0 || revealed.ValidTargetCounts.ContainsKey(card.EntityID!)).Select(make)
        : list.AvailableSelections.Concat(list.PreviousSelections).Select(id => match.Entities!.Find(id)).OfType<EntityComponent>();

    private EntityComponent make(SerializedEntity card) =>
        match.Entities!.Find(card.EntityID) is { Introduced: true } known ? known : match.Entities.CreateTemporaryIntroduced(card, parent: null);

    /// <summary>Whoever needn't choose, or has chosen enough, can go on.</summary>
    private void showWayOut(ISelectionNode node)
    {
        var isChosen = node is IEntityListSelection list && (cards.Length == 0 || list.PreviousSelections.Count > 0);
        dialog.ShowCloseButton(!node.MayAdvance || PromptUtil.IsOwnCost(node) ? "" : L.LT(isChosen ? "actionButton.okay" : "actionButton.skip"), goOn);
    }

    private void goOn()
    {
        if (canAnswer())
        {
            CommandUtil.Execute(new ContinueAction(ContinueAction.Kind.Confirm));
        }
    }

    private bool canAnswer() => Time.Unscaled - shownSince >= pause && Finder.TryFind(out Selection? selection) && selection.CurrentChoice == shown;

    private void choose(int index)
    {
        if (!canAnswer())
        {
            return;
        }

        switch (shown)
        {
            case ISingleIntegerChoice choice:
                choice.Select(index + ((choice as IIntegerSelection)?.Min ?? 0));
                choice.Root.Advance();
                break;
            case ICostedSelection costed when PromptUtil.IsOwnCost(costed):
                pay(costed, index);
                break;
            case IEntityListSelection list:
                choose(list, cards[index].EntityID);
                break;
        }
    }

    private void choose(IEntityListSelection list, EntityID card)
    {
        if (list.PreviousSelections.Contains(card))
        {
            list.Unselect(card);
        }
        else
        {
            list.Select(card);
        }

        if (list.PreviousSelections.Count == list.MaxToSelect && list.MayAdvance)
        {
            list.Root.Advance();
        }
        else
        {
            dialog.Refresh([.. findOptions(list)]);
            showWayOut(list);
        }
    }
}
