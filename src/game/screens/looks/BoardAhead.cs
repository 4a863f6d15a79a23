using vrk.engine.ui;

namespace vantrel.looks;

/// <summary>Has the pictures of a board read as soon as somebody points at it.</summary>
public sealed class BoardAhead : Subscriber<ImageLookup>, IEnterHandler
{
    public void HandleEnter(PointerEvent pointer)
    {
        if (Model is { } board)
        {
            BoardPicture.ReadAhead(board, "whole");
            BoardPicture.ReadAhead(board, "corner");
        }
    }
}
