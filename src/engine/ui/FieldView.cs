using SkiaSharp;
using vrk.engine.drawing;
using vrk.engine.text;

namespace vrk.engine.ui;

/// <summary>
/// Shows what an input field holds: its text in the field's label, moved so that the caret is in sight, and the caret with
/// the selection on an object of its own, the first child of the owner.
/// </summary>
internal sealed class FieldView(InputField owner, TextEdit edit)
{
    private const char bullet = '•';

    private CaretMark? mark;
    private Vector2 shift;
    private Composition composition = Composition.None;

    private Text label => owner.Label!;

    /// <summary>The caret's place on the screen, for the windows of input methods.</summary>
    public Rect CaretOnScreen
    {
        get
        {
            var caret = mark.Exists() ? mark.Caret.GetValueOrDefault() : default;
            var area = label.Area;
            var low = ScreenPoints.PointOf(label.Transform, new Vector2(area.X + caret.Left, area.YMax - caret.Bottom));
            var high = ScreenPoints.PointOf(label.Transform, new Vector2(area.X + caret.Left, area.YMax - caret.Top));
            return Rect.FromMinMax(Vector2.Min(low, high), Vector2.Max(low, high));
        }
    }

    /// <summary>Shows the text as it is now.</summary>
    /// <param name="composed">What an input method is working on, at the caret.</param>
    public void Show(in Composition composed)
    {
        composition = composed;
        var shown = edit.Text;

        if (composition.Text.Length > 0)
        {
            shown = string.Concat(shown.AsSpan(0, edit.Start), composition.Text, shown.AsSpan(edit.End));
        }

        shown = owner.IsPassword ? new string(bullet, shown.Length) : shown;
        label.Value = shown;

        if (owner.Placeholder.Exists())
        {
            owner.Placeholder.Enabled = shown.Length == 0;
        }
    }

    /// <summary>The character that a pointer's caret would stand in front of.</summary>
    public int IndexAt(PointerEvent pointer)
    {
        if (!owner.Label.Exists() || !ScreenPoints.TryFind(label.Transform, pointer.Position, pointer.PressCamera, out var point))
        {
            return edit.Caret;
        }

        // What an input method is working on makes the shown text longer.
        var area = label.Area;
        return Math.Min(label.Lay().IndexAt(point.X - area.X - shift.X, area.YMax - point.Y - shift.Y), edit.Text.Length);
    }

    /// <summary>The same place some lines further down.</summary>
    public int IndexBelow(int index, int lines)
    {
        if (!owner.Label.Exists())
        {
            return index;
        }

        var layout = label.Lay();
        var caret = layout.CaretAt(index);
        var line = caret.Line + lines;

        return line < 0 ? 0
            : line >= layout.Lines.Length ? edit.Text.Length
            : layout.IndexAt(caret.X, (layout.Lines[line].Top + layout.Lines[line].Bottom) / 2);
    }

    /// <summary>Where the line begins or ends that a character stands in.</summary>
    public int EndOfLine(int index, bool isFirst)
    {
        if (!owner.Label.Exists())
        {
            return isFirst ? 0 : edit.Text.Length;
        }

        var layout = label.Lay();
        var line = layout.Lines[layout.CaretAt(index).Line];
        return isFirst ? line.Start : line.End;
    }

    /// <summary>Puts the caret and the selection where they belong in the text, when layout is done.</summary>
    public void Place()
    {
        makeMark();
        cover(label);
        mark!.Selected.Clear();
        mark.Composed.Clear();
        mark.Caret = null;
        mark.Color = label.Tint;

        if (owner.IsEditing)
        {
            var layout = label.Lay();
            var length = composition.Text.Length;
            var caret = layout.CaretAt(length > 0 ? edit.Start + composition.Start + composition.Length : edit.Caret);
            follow(layout, caret);
            mark.Caret = new SKRect(caret.X + shift.X, caret.Top + shift.Y, caret.X + shift.X, caret.Bottom + shift.Y);
            layout.AddRectangles(length > 0 ? 0 : edit.Start, length > 0 ? 0 : edit.End, mark.Selected);
            layout.AddRectangles(edit.Start, edit.Start + length, mark.Composed);
            move(mark.Selected);
            move(mark.Composed);
        }
        else
        {
            shift = default;
        }

        label.Shift = shift;
        mark.Changed();
    }

    /// <summary>Makes the object that carries the caret, or finds it if the field is a copy of another.</summary>
    private void makeMark()
    {
        if (mark.Exists())
        {
            return;
        }

        var first = owner.Transform.ChildCount > 0 ? owner.Transform.GetChild(0).Object.GetComponent<CaretMark>() : null;

        if (first.Exists())
        {
            mark = first;
            return;
        }

        var made = SceneObject.WithRect("Caret", owner.Transform);
        made.Layer = owner.Object.Layer;
        made.AddComponent<LayoutItem>().Ignore = true;
        made.Transform.SetAsFirstSibling();
        mark = made.AddComponent<CaretMark>();
    }

    /// <summary>Moves the text no more than it takes to have the caret in sight, and leaves no gap at its ends.</summary>
    private void follow(TextLayout layout, in TextCaret caret)
    {
        var (size, text) = (label.Area.Size, layout.Bounds);
        shift.X = along(shift.X, caret.X, caret.X, MathF.Min(text.Left, caret.X), MathF.Max(text.Right, caret.X), size.X);
        shift.Y = along(shift.Y, caret.Top, caret.Bottom, text.Top, text.Bottom, size.Y);

        static float along(float shift, float caretLow, float caretHigh, float low, float high, float room)
        {
            if (low >= 0 && high <= room)
            {
                return 0;
            }

            shift = Math.Clamp(shift, MathF.Min(room - high, -low), -low);
            return MathF.Max(MathF.Min(shift, room - caretHigh), -caretLow);
        }
    }

    private void move(List<SKRect> rects)
    {
        for (var i = 0; i < rects.Count; i++)
        {
            var rect = rects[i];
            rect.Offset(shift.X, shift.Y);
            rects[i] = rect;
        }
    }

    /// <summary>Lays the caret's object over the label.</summary>
    private void cover(Text text)
    {
        var (area, toField) = (text.Area, owner.Transform.WorldToLocal * text.Transform.LocalToWorld);
        var low = toField.TransformPoint(new Vector3(area.Min, 0)).AsVector2();
        var size = toField.TransformPoint(new Vector3(area.Max, 0)).AsVector2() - low;
        var rect = (RectTransform)mark!.Transform;
        var corner = owner.Transform is RectTransform frame ? frame.Rect.Min : Vector2.Zero;
        rect.Place(Vector2.Zero, Vector2.Zero, rect.Pivot, size, low - corner + (size * rect.Pivot));
    }
}
