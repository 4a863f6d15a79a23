using System.Globalization;

namespace vrk.engine.ui;

/// <summary>
/// A text that is being edited, with its caret. What lies between the caret and the anchor is selected. Both stand between
/// whole characters, as players see them.
/// </summary>
internal sealed class TextEdit
{
    public string Text { get; private set; } = "";

    public int Caret { get; private set; }

    public int Anchor { get; private set; }

    public int Start => Math.Min(Caret, Anchor);

    public int End => Math.Max(Caret, Anchor);

    public bool HasSelection => Caret != Anchor;

    public string Selection => Text[Start..End];

    /// <summary>Takes another text. One that is as long as the old one was only reformatted, so the caret stays.</summary>
    public void Reset(string text)
    {
        var keepsCaret = text.Length == Text.Length;
        Text = text;

        if (!keepsCaret)
        {
            Caret = Anchor = text.Length;
        }
    }

    public void MoveTo(int place, bool selects = false)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        Anchor = selects ? Anchor : Caret;
    }

    public void Select(int from, int to) => (Anchor, Caret) = (from, to);

    /// <summary>Puts something in place of the selection.</summary>
    public void Insert(ReadOnlySpan<char> typed)
    {
        var place = Start;
        Text = string.Concat(Text.AsSpan(0, place), typed, Text.AsSpan(End));
        Caret = Anchor = place + typed.Length;
    }

    /// <summary>Deletes the selection, or else what lies between the caret and another place.</summary>
    public void Delete(int to)
    {
        Anchor = HasSelection ? Anchor : Math.Clamp(to, 0, Text.Length);
        Insert("");
    }

    public int After(int place) =>
        place < Text.Length ? place + StringInfo.GetNextTextElementLength(Text.AsSpan(place)) : Text.Length;

    public int Before(int place)
    {
        // Characters can only be told apart forwards.
        for (var start = 0; start < place;)
        {
            var next = After(start);

            if (next >= place)
            {
                return start;
            }

            start = next;
        }

        return 0;
    }

    /// <summary>The beginning of the next word.</summary>
    public int WordAfter(int place)
    {
        while (place < Text.Length && char.IsLetterOrDigit(Text[place]))
        {
            place++;
        }

        while (place < Text.Length && !char.IsLetterOrDigit(Text[place]))
        {
            place++;
        }

        return place;
    }

    /// <summary>The beginning of this word, or of the one before.</summary>
    public int WordBefore(int place)
    {
        while (place > 0 && !char.IsLetterOrDigit(Text[place - 1]))
        {
            place--;
        }

        while (place > 0 && char.IsLetterOrDigit(Text[place - 1]))
        {
            place--;
        }

        return place;
    }

    /// <summary>Selects the word that a place lies in.</summary>
    public void SelectWord(int place)
    {
        var (from, to) = (place, place);

        while (from > 0 && char.IsLetterOrDigit(Text[from - 1]))
        {
            from--;
        }

        while (to < Text.Length && char.IsLetterOrDigit(Text[to]))
        {
            to++;
        }

        Select(from, to);
    }
}
