using vrk.engine.ui;

namespace vantrel.collection.zoom;

/// <summary>Lies behind an enlarged card. A click or Enter puts the card back; left and right lead to the next one, down to the buttons beside it.</summary>
public sealed class ZoomedCardShade : Button
{
    [Authored]
    private ZoomedCardPromptBehaviour prompt = null!;

    /// <summary>Arrows turn to the next card at once, also for those who came with the pointer.</summary>
    public override bool KeepsKeys => true;

    protected override bool OnMove(MoveEvent move)
    {
        if (move.Direction is not (MoveDirection.Left or MoveDirection.Right))
        {
            return false;
        }

        prompt.Turn(move.Direction == MoveDirection.Left ? -1 : 1);
        return true;
    }
}
