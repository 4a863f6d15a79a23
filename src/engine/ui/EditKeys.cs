/*
 * Turns one keystroke at a time into a change of the text, the caret, the selection or the
 * clipboard. With the command key held, shortcuts are tried first; a null from them hands the key
 * on to the moves, where command widens a step to a word or the whole text. The result speaks of
 * the text alone, so copying and moving the caret give false.
 */
namespace vrk.engine.ui;

/// <summary>What the keys of a keyboard do to a text that is being edited, but for those that end it.</summary>
internal sealed class EditKeys(InputField owner, TextEdit edit, FieldView view)
{
    /// <returns>Whether the key changed the text.</returns>
    public bool Press(in Keystroke stroke) =>
        (stroke.HasCommand ? shortcut(stroke.Key) : null) ?? move(stroke.Key, stroke.HasShift, stroke.HasCommand);

    /// <returns>Whether it changed the text; null if it is no shortcut.</returns>
    private bool? shortcut(Key key)
    {
        var machine = owner.Object.Game.Host.Machine;

        switch (key)
        {
            case Key.A:
                edit.Select(0, edit.Text.Length);
                return false;

            // Has to stand before the two cases below: it keeps passwords off the clipboard, and
            // an empty selection from overwriting what is there.
            case Key.C or Key.X when owner.IsPassword || !edit.HasSelection:
                return false;

            case Key.C:
                machine.Clipboard = edit.Selection;
                return false;

            case Key.X:
                // Copied first, because the deletion takes the selection away.
                machine.Clipboard = edit.Selection;
                edit.Delete(edit.Caret);
                return true;

            case Key.V:
                return owner.Insert(machine.Clipboard);

            default:
                return null;
        }
    }

    private bool move(Key key, bool selects, bool byWord)
    {
        var caret = edit.Caret;

        switch (key)
        {
            case Key.Backspace:
                edit.Delete(byWord ? edit.WordBefore(caret) : edit.Before(caret));
                return true;

            case Key.Delete:
                edit.Delete(byWord ? edit.WordAfter(caret) : edit.After(caret));
                return true;

            // Without shift, an arrow only drops the selection: from 2 to 5, left goes to 2 and
            // right to 5, even with command held.
            case Key.LeftArrow when edit.HasSelection && !selects:
                edit.MoveTo(edit.Start);
                break;

            case Key.RightArrow when edit.HasSelection && !selects:
                edit.MoveTo(edit.End);
                break;

            case Key.LeftArrow:
                edit.MoveTo(byWord ? edit.WordBefore(caret) : edit.Before(caret), selects);
                break;

            case Key.RightArrow:
                edit.MoveTo(byWord ? edit.WordAfter(caret) : edit.After(caret), selects);
                break;

            // Lines depend on the layout, so the view finds the index.
            case Key.UpArrow or Key.DownArrow when owner.Multiline:
                edit.MoveTo(view.IndexBelow(caret, key == Key.UpArrow ? -1 : 1), selects);
                break;

            case Key.Home:
                edit.MoveTo(byWord ? 0 : view.EndOfLine(caret, isFirst: true), selects);
                break;

            case Key.End:
                edit.MoveTo(byWord ? edit.Text.Length : view.EndOfLine(caret, isFirst: false), selects);
                break;
        }

        return false;
    }
}
