using vantrel.match.selection;
using vantrel.match.state;
using vrk.core.data;
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.dialogs;

/// <summary>A step of the open question that a dialog asks. Each kind of step has a class that says what can be chosen and what comes of it.</summary>
internal abstract class SelectionDialog(ISelectionNode node) : DialogContent
{
    /// <summary>Without any words it is just named after the card that asks.</summary>
    public sealed override string Asker => prompt.Length > 0 ? nameOf(findAsker()) : "";

    public sealed override string Title => prompt.Length > 0 ? prompt : nameOf(findAsker());

    public override DataComposition? Subject => findAsker() is { } card && EntityUtil.IsCard(card) ? card.Composition : null;

    public sealed override bool IsCurrent => Finder.TryFind(out Selection? selection) && selection.CurrentChoice == node;

    /// <summary>Whoever has to choose for a card that they have just put down can take that back.</summary>
    public override string WayOut => node.MayAdvance ? L.LT("actionButton.skip")
        : node.MayCancel && node != node.Root.Start ? L.LT("actionButton.cancel")
        : "";

    protected static VantrelEntities match => AnimationMatchData.Find().Entities!;

    protected virtual string prompt => node.Prompt?.DisplayText ?? "";

    /// <summary>Whose ability asks.</summary>
    protected virtual EntityID? askerID =>
        SelectionUtil.GetRootSelection(node, overrideServerGetFirst: true) ?? (node.Root as IDetailedCustomChoice)?.SourceEntity;

    public sealed override void GoOn() => CommandUtil.Execute(new ContinueAction(node.MayAdvance ? ContinueAction.Kind.Confirm : ContinueAction.Kind.Cancel));

    /// <summary>A card that the player may know already. If not, it is in the match as long as it is asked about.</summary>
    protected static EntityComponent make(SerializedEntity card) =>
        match.Find(card.EntityID) is { Introduced: true } known ? known : match.CreateTemporaryIntroduced(card, parent: null);

    /// <summary>It may be on its way into the match.</summary>
    protected EntityComponent? findAsker() => match.Find(askerID)
        ?? ((node.Root as IDetailedCustomChoice)?.Choices.FirstOrDefault(card => card.EntityID == askerID) is { } unknown ? make(unknown) : null);

    private static string nameOf(EntityComponent? entity) => entity?.TryGetOne<NameData>()?.Name ?? "";
}
