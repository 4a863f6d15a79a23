using vantrel.match.selection;
using vantrel.match.selection.nodes;
using vrk.core.data;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.dialogs;

/// <summary>
/// Has the two dialogs of a match: one asks what can't be answered on the board, the other lists cards over it, so that a question stays as
/// it is below. Others hold back while the player has either before them.
/// </summary>
public sealed class RevealDialogInstantiator : Component
{
    [Authored]
    private ChoiceDialog revealDialog = null!;

    [Authored]
    private ChoiceDialog cardListDialog = null!;

    /// <summary>Whether one of them covers the board.</summary>
    public bool RevealIsOpened => revealDialog.IsOpen || cardListDialog.IsOpen;

    /// <summary>Whether the player looks at the board before they answer.</summary>
    public bool RevealIsCollapsed => revealDialog.IsPutAside;

    /// <summary>Whether something is asked, also while that is put aside.</summary>
    public bool IsAsking => revealDialog.IsOpen || revealDialog.IsPutAside;

    /// <summary>Whether the player can choose something in the open list.</summary>
    public bool ListIsQuestion => cardListDialog.IsQuestion;

    /// <summary>Asks a step of the open question.</summary>
    public void Ask(ISelectionNode node) => revealDialog.Open(contentOf(node));

    public void CloseDialog() => revealDialog.Close();

    /// <summary>Lists cards as they come.</summary>
    public void OpenCardListDialog(string title, IReadOnlyList<EntityComponent> cards) => cardListDialog.Open(new DiscardRevealDialogRenderer(title, cards));

    /// <summary>Lists the relics of a player. Those that are alike are one card.</summary>
    public void OpenAvatarChildrenReveal(EntityComponent player)
    {
        EntityComponent[] relics = [.. player.Children.Where(EntityUtil.IsCard)];
        var grouping = new RelicListDisplayOverride(Finder.TryFind(out Selection? selection) ? selection.CurrentChoice as IEntityListSelection : null);
        cardListDialog.Open(new DiscardRevealDialogRenderer(L.LT("playmat.relics.prompt.header", relics.Length), relics, grouping));
    }

    /// <summary>Asks which of several things the player means.</summary>
    public void AskWhich(string title, IReadOnlyList<EntityComponent> meant, Action<EntityComponent> choose) => AskWhich(
        title,
        [.. meant.Select(static one => EntityUtil.IsPlayer(one)
            ? new ChoiceOption.Option(Card: null, one.TryGetOne<NameData>()?.Name)
            : new ChoiceOption.Option(one.Composition))],
        index => choose(meant[index]));

    /// <inheritdoc cref="AskWhich(string, IReadOnlyList{EntityComponent}, Action{EntityComponent})"/>
    public void AskWhich(string title, IReadOnlyList<ChoiceOption.Option> options, Action<int> choose) =>
        cardListDialog.Open(new MeaningDialog(title, options, choose));

    /// <returns>Whether it was open.</returns>
    public bool CloseCardList()
    {
        var wasOpen = cardListDialog.IsOpen;
        cardListDialog.Close();
        return wasOpen;
    }

    private static SelectionDialog contentOf(ISelectionNode node) => node switch
    {
        TopBottomCustomChoiceTargetInfoNode choice => new LegacyTopBottomAnimatedDialogRenderer(choice),
        RuneCustomChoiceNode or RuneCustomChoiceTargetInfoNode => new SigilSelectDialog((ICustomChoice)node),
        ICustomChoice choice => new CustomChoiceStaticSelectDialog(choice),
        IIntegerSelection choice => new NumberSelectDialog(choice),
        IArchetypeCustomChoice or IDetailedCustomChoice => new CustomChoiceRequiredDialogRenderer((ISingleIntegerChoice)node),
        ICostedSelection choice when PromptUtil.IsOwnCost(node) => new CostedChoiceStaticSelectDialog(choice),
        _ => new RevealDialogRenderer((IEntityListSelection)node),
    };
}
