using vantrel.match.dialogs;
using vantrel.match.selection.input;
using vantrel.match.selection.pickers;
using vantrel.match.state;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.selection.drag;

/// <summary>
/// Whoever has begun to do something with a card, a unit or a player aims with it until its targets are chosen, also after a dialog has taken
/// the arrow away. If they were asked there which ability they mean, and meant none, they get it back.
/// </summary>
public sealed class MatchArrowMonitor : Component
{
    private Selection selection = null!;
    private ClickAndDrag clickAndDrag = null!;
    private RevealDialogInstantiator? reveal;
    private ScreenSpaceSelectionHandler screenSpaceSelectionHandler = null!;
    private bool wasOpened;

    protected override void OnStarted() => (selection, clickAndDrag, screenSpaceSelectionHandler) =
        (Selection.Get(), Finder.FindOrThrow<ClickAndDrag>(), Finder.FindOrThrow<ScreenSpaceSelectionHandler>());

    protected override void OnFrame()
    {
        var isOpened = (reveal.Exists() || Finder.TryFind(out reveal)) && reveal.RevealIsOpened;
        var hasGone = wasOpened && !isOpened;
        wasOpened = isOpened;

        if (!hasGone || clickAndDrag.DraggedCard is not null)
        {
            return;
        }

        if (selection.CurrentChoice is IActionSelection)
        {
            PlaymatSelections.CancelToStart();
        }
        else if (!screenSpaceSelectionHandler.IsScreenSpaceSelectionActive
            && selection.CurrentChoice is IEntityListSelection choice and not IDetailedRevealChoice && !PromptUtil.IsForDialog(choice)
            && choice != selection.CurrentOffer && SelectionUtil.GetRootSelection(choice) is { } begun
            && AnimationMatchData.Find().Entities?.Find(begun) is { } entity
            && (EntityUtil.IsPlayer(entity) || EntityUtil.AreaOf(entity.Parent) is EntityUtil.FIELD or EntityUtil.HAND))
        {
            clickAndDrag.DraggedCard = entity;
        }
    }
}
