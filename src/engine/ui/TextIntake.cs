using System.Text;

namespace vrk.engine.ui;

/// <summary>Decides about a character before it gets into an input field.</summary>
/// <param name="text">The text so far.</param>
/// <param name="index">Where the character is to stand.</param>
/// <param name="typed">A UTF-16 unit: what lies outside the basic plane comes as two.</param>
/// <returns>The character to take instead, usually the same; '\0' for none.</returns>
public delegate char CharacterFilter(string text, int index, char typed);

/// <summary>Lets into a text what its field allows.</summary>
internal sealed class TextIntake(InputField owner, TextEdit edit)
{
    /// <summary>Writes something at the caret, as far as it is allowed.</summary>
    /// <returns>Whether anything was.</returns>
    public bool Insert(string typed)
    {
        var taken = new StringBuilder();
        var room = owner.Limit > 0 ? owner.Limit - edit.Text.Length + (edit.End - edit.Start) : int.MaxValue;
        var isChanged = false;
        Span<char> character = stackalloc char[2];

        foreach (var rune in typed.EnumerateRunes())
        {
            var length = rune.EncodeToUtf16(character);
            var isBreak = rune.Value is '\n' or '\t';
            character[0] = isBreak && !(owner.Multiline && rune.Value == '\n') ? ' ' : character[0];

            if (room >= length && (isBreak || !Rune.IsControl(rune)) && passes(character[..length]))
            {
                room -= length;

                // A filter has to see what is there before the next character. Without one, all goes in at once.
                if (owner.Filter is null)
                {
                    taken.Append(character[..length]);
                }
                else
                {
                    edit.Insert(character[..length]);
                    isChanged = true;
                }
            }
        }

        if (taken.Length > 0)
        {
            edit.Insert(taken.ToString());
            isChanged = true;
        }

        return isChanged;
    }

    private bool passes(Span<char> character)
    {
        if (owner.Filter is not { } filters)
        {
            return true;
        }

        foreach (var filter in filters.GetInvocationList())
        {
            for (var i = 0; i < character.Length; i++)
            {
                character[i] = ((CharacterFilter)filter)(edit.Text, edit.Start, character[i]);

                if (character[i] == '\0')
                {
                    return false;
                }
            }
        }

        return true;
    }
}
