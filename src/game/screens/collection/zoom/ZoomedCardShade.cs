using vrk.engine.ui;

namespace vantrel.collection.zoom;

/// <summary>Lies behind an enlarged card. A click or Enter puts the card back; left and right lead to the next one.</summary>
public sealed class ZoomedCardShade : Button
{
    [Authored]
    private ZoomedCardPromptBehaviour prompt = null!;

    /// <summary>Arrows turn to the next card at once, also for those who came with the pointer.</summary>
    public override bool KeepsKeys => true;

    protected override bool OnMove(MoveEvent move)
    {
        if (move.Direction is MoveDirection.Left or MoveDirection.Right)
        {
            prompt.Turn(move.Direction == MoveDirection.Left ? -1 : 1);
        }

        return true;
    }
}
