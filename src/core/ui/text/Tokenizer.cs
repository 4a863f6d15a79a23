using System.Text.RegularExpressions;

namespace vrk.core.ui.text;

/// <summary>Takes texts and expressions apart.</summary>
public static partial class Tokenizer
{
    /// <summary>More keys than this never lead from one to the next, unless they lead in a circle.</summary>
    private const int mostKeys = 16;

    /// <summary>Where expressions are split. What the pattern captures is a token itself.</summary>
    [GeneratedRegex(@"\s+|(\^|\+|\-|\*|/|==|=|!=|<=|>=|>|<|&&|&|\|\||\||!|\(|\)|\%|,)", RegexOptions.CultureInvariant)]
    public static partial Regex OperatorSplitter { get; }

    public static IEnumerable<string> TokenizeExpression(string text) => TokenizeExpression(text, OperatorSplitter);

    public static IEnumerable<string> TokenizeExpression(string text, Regex splitter)
    {
        foreach (var token in splitter.Split(text))
        {
            if (token.Length > 0)
            {
                yield return token;
            }
        }
    }

    /// <summary>
    /// Splits a text into what stands outside and inside its brackets. A piece outside that is a key gives the pieces of
    /// the text for that key. Brackets within brackets stay, and so does a closing one too many.
    /// </summary>
    public static IReadOnlyList<Token> TokenizeText(string text, char open = '[', char close = ']')
    {
        var tokens = new List<Token>();
        tokenize(text, open, close, tokens, mostKeys);
        return tokens;
    }

    private static void tokenize(string text, char open, char close, List<Token> tokens, int keysLeft)
    {
        var depth = 0;
        var start = 0;

        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] == open && depth++ == 0)
            {
                addPlain(text[start..i], open, close, tokens, keysLeft);
                start = i + 1;
            }
            else if (text[i] == close && depth > 0 && --depth == 0)
            {
                tokens.Add(new Token(TokenType.Expression, text[start..i]));
                start = i + 1;
            }
        }

        addPlain(text[start..], open, close, tokens, keysLeft);
    }

    private static void addPlain(string piece, char open, char close, List<Token> tokens, int keysLeft)
    {
        if (piece.Length == 0)
        {
            return;
        }

        var key = piece.Trim('$');

        // Words are keys too, and often of themselves.
        if (!L.TryLocalize(key, out var text) || text.Equals(key, StringComparison.OrdinalIgnoreCase))
        {
            tokens.Add(new Token(TokenType.String, text));
        }
        else if (keysLeft > 0)
        {
            tokenize(text, open, close, tokens, keysLeft - 1);
        }
        else
        {
            throw new ParseException($"The text for {key} leads back to itself.");
        }
    }
}
