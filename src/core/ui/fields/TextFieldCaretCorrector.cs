using System.Collections;

namespace vrk.core.ui.fields;

/// <summary>Gives the caret of the input field on its object another size or another middle.</summary>
public sealed class TextFieldCaretCorrector : Component
{
    [Authored]
    private bool adjustCaretScale;

    [Authored]
    private float caretScaleX = 1;

    [Authored]
    private float caretScaleY = 1;

    [Authored]
    private bool adjustCaretPivot;

    [Authored]
    private float caretPivotX;

    [Authored]
    private float caretPivotY;

    protected override void OnStarted() => StartTask(correct());

    private IEnumerator correct()
    {
        // The field makes its caret with its first frame.
        yield return null;

        if (Transform.ChildCount == 0 || Transform.GetChild(0) is not RectTransform caret)
        {
            yield break;
        }

        if (adjustCaretScale)
        {
            caret.LocalScale = new Vector3(caretScaleX, caretScaleY, caret.LocalScale.Z);
        }

        if (adjustCaretPivot)
        {
            caret.Pivot = new Vector2(caretPivotX, caretPivotY);
        }
    }
}
