using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vantrel.collection;

/// <summary>
/// Lies behind a card that is shown large. A click or Enter puts the card back; left and right lead to the next one, and so do two buttons
/// for those who point.
/// </summary>
public sealed class EnlargedCard : Button
{
    [Authored]
    private ScrollGrid grid = null!;

    [Authored]
    private Button back = null!;

    [Authored]
    private Button next = null!;

    protected override bool OnMove(MoveEvent move)
    {
        if (move.Direction is MoveDirection.Left or MoveDirection.Right)
        {
            grid.ChooseNext(move.Direction == MoveDirection.Left ? -1 : 1);
        }

        return true;
    }

    protected override void OnFrame()
    {
        back.Interactable = grid.HasNext(-1);
        next.Interactable = grid.HasNext(1);
    }
}
