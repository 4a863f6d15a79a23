using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.Json;

namespace vrk.core.json.forms;

/// <summary>The texts of tokens.</summary>
internal static class TokenText
{
    /// <summary>The text of a string or a property's name, or null for null.</summary>
    public static string? Of(ref Utf8JsonReader tokens)
    {
        try
        {
            return tokens.GetString();
        }
        catch (InvalidOperationException)
        {
            return unescape(Encoding.UTF8.GetString(tokens.ValueSpan));
        }
    }

    /// <summary>Looks a string token up among names. None of them is longer than a class name can reasonably be.</summary>
    public static bool TryFind<T>(
        ref Utf8JsonReader tokens,
        Dictionary<string, T>.AlternateLookup<ReadOnlySpan<char>> names,
        [MaybeNullWhen(false)] out T found)
    {
        const int longest = 128;
        found = default;

        if (tokens.ValueSpan.Length > longest || tokens.ValueIsEscaped)
        {
            return false;
        }

        Span<char> name = stackalloc char[longest];
        return names.TryGetValue(name[..Encoding.UTF8.GetChars(tokens.ValueSpan, name)], out found);
    }

    /// <summary>
    /// Allows halves of characters, which the library refuses. They come about when a server cuts a player's text to a
    /// length, and a chat message must not end the connection.
    /// </summary>
    private static string unescape(string escaped)
    {
        var text = new StringBuilder(escaped.Length);

        for (var i = 0; i < escaped.Length; i++)
        {
            if (escaped[i] != '\\')
            {
                text.Append(escaped[i]);
                continue;
            }

            i++;
            text.Append(escaped[i] switch
            {
                'b' => '\b',
                'f' => '\f',
                'n' => '\n',
                'r' => '\r',
                't' => '\t',
                'u' => (char)Convert.ToUInt16(escaped.Substring(i + 1, 4), 16),
                var itself => itself,
            });
            i += escaped[i] == 'u' ? 4 : 0;
        }

        return text.ToString();
    }
}
