using System.Globalization;
using System.Text;
using vrk.core.pooling;
using vrk.core.ui.text.nodes;
using VarOption = vrk.core.ui.text.DynamicTextParser.VarOption;

namespace vrk.core.ui.text;

/// <summary>One evaluation of a text. The inner brackets come first, so that outer ones see their values.</summary>
internal sealed class DynamicText(Func<string, IValueNode> evaluator)
{
    /// <summary>Stands for a comma that is text: plain ones separate the parts of a bracket.</summary>
    public const string Comma = "&#44;";

    /// <summary>Texts within texts go no deeper than this, unless one holds itself.</summary>
    private const int mostTexts = 64;

    private int depth;

    public string Evaluate(string text)
    {
        if (depth == mostTexts)
        {
            throw new ParseException($"A text holds itself: {text}");
        }

        var builder = StaticPool<StringBuilder>.Get();
        depth++;

        try
        {
            foreach (var token in Tokenizer.TokenizeText(text))
            {
                builder.Append(token.Type == TokenType.Expression ? evaluateBlock(token.Value) : token.Value);
            }

            return builder.ToString();
        }
        finally
        {
            depth--;
            builder.Clear();
            StaticPool<StringBuilder>.Release(builder);
        }
    }

    /// <summary>Where a variable's name begins, with what the options before it say; 0 if this is no variable.</summary>
    private static int readPrefix(string text, out VarOption options)
    {
        options = VarOption.None;

        if (!text.StartsWith("var", StringComparison.Ordinal) || text.Length < 4)
        {
            return 0;
        }

        var end = text.IndexOf(':');

        if (end == 3 || (end > 3 && text[3] == ','))
        {
            foreach (var name in text[3..end].Split(','))
            {
                options |= DynamicTextParser.VarOptionNames.GetValueOrDefault(name);
            }

            return end + 1;
        }

        return 0;
    }

    private static int skipBlanks(string text, int start)
    {
        while (start < text.Length && char.IsWhiteSpace(text[start]))
        {
            start++;
        }

        return start;
    }

    private static bool tryReadWhole(string text, out int number) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    private static string mark(int difference, VarOption options) =>
        options.HasFlag(VarOption.NoFormat) ? "{0}"
        : difference > 0 != options.HasFlag(VarOption.InvertNumericModFormat) ? DynamicTextParser.UpModFormat
        : DynamicTextParser.DownModFormat;

    private string evaluateBlock(string block)
    {
        var inner = Evaluate(block);
        var prefix = readPrefix(block, out var options);

        return prefix > 0 ? evaluateVariable(inner, options, prefix)
            : block.StartsWith("if:", StringComparison.Ordinal) ? evaluateCondition(inner)
            : inner;
    }

    /// <summary>A name, a comma, and perhaps the normal value with what is to be calculated.</summary>
    private string evaluateVariable(string text, VarOption options, int prefix)
    {
        var start = skipBlanks(text, prefix);
        var comma = text.IndexOf(',', start);

        if (comma < 0)
        {
            return text;
        }

        var name = text[start..comma];
        var normal = skipBlanks(text, comma + 1);

        if (normal == text.Length)
        {
            return show(evaluator(name), "", options);
        }

        var end = normal;

        while (end < text.Length && (char.IsLetterOrDigit(text[end]) || text[end] == '.'))
        {
            end++;
        }

        var token = text[normal..end];
        var modifier = text[skipBlanks(text, end)..];

        return modifier.Length == 0
            ? show(evaluator(name), evaluator(token).GetAsString(), options)
            : show(modify(name, modifier), modify(token, modifier).GetAsString(), options);
    }

    /// <summary>Calculates with a value. One that is absent stays so.</summary>
    private IValueNode modify(string token, string modifier)
    {
        var value = evaluator(token);

        if (value.IsNull)
        {
            return value;
        }

        // The value goes in as it is: a negative one could not be read from its text again.
        const string self = "[";
        return build([self, .. Tokenizer.TokenizeExpression(modifier)], name => name == self ? value : evaluator(name)) as IValueNode
            ?? throw new ParseException($"{token} {modifier} has no value.");
    }

    private string show(IValueNode value, string normal, VarOption options)
    {
        if (value.IsNull)
        {
            return Evaluate(normal);
        }

        var text = value.GetAsString();

        if (tryReadWhole(text, out var number) && tryReadWhole(normal, out var normalNumber))
        {
            return number == normalNumber
                ? Evaluate(normal)
                : string.Format(CultureInfo.InvariantCulture, mark(number.CompareTo(normalNumber), options), number);
        }

        text = L.LocalizeIfNeeded(text);

        // Its own brackets need their commas; only then is it all text.
        var shown = Evaluate(text).Replace(",", Comma);
        return text == normal ? shown : string.Format(CultureInfo.InvariantCulture, DynamicTextParser.UpModFormat, shown);
    }

    /// <summary>A condition, and what is shown if it holds and if it doesn't.</summary>
    private string evaluateCondition(string text)
    {
        var start = skipBlanks(text, 3);
        var comma = text.IndexOf(',', start);

        if (comma < 0)
        {
            return text;
        }

        var holding = skipBlanks(text, comma + 1);
        var nextComma = text.IndexOf(',', holding);
        var end = nextComma < 0 ? text.Length : nextComma;
        var holds = build(Tokenizer.TokenizeExpression(text[start..comma]), evaluator).GetAsBoolean();

        return Evaluate(holds ? text[holding..end] : text[skipBlanks(text, Math.Min(end + 1, text.Length))..]);
    }

    private static IExpressionNode build(IEnumerable<string> tokens, Func<string, IValueNode> lookup)
    {
        var queue = StaticPool<Queue<string>>.Get();

        try
        {
            InfixToPostfix.Convert(tokens, queue);
            return PostfixToExpression.Convert(queue, lookup);
        }
        finally
        {
            queue.Clear();
            StaticPool<Queue<string>>.Release(queue);
        }
    }
}
