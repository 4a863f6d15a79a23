using System.Globalization;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.ui.text.nodes;

namespace vrk.core.ui.text;

/// <summary>
/// Fills texts for the player with live values. They stand in brackets, which can hold others:
/// <list type="bullet">
/// <item><c>[var: Strength, 3]</c> is a value beside the one that it has normally: green above it, red below.
/// <c>[var,InvNumModFmt: Cost, 3]</c> turns the colours over, <c>NoFmt</c> leaves them out.</item>
/// <item><c>[var: Strength, 3 * 2]</c> calculates with both.</item>
/// <item><c>[if: Strength > 3, strong, weak]</c> chooses; the last part may be missing.</item>
/// <item><c>[card.flying]</c> is the text for a key.</item>
/// </list>
/// </summary>
public static class DynamicTextParser
{
    /// <summary>Of what is better than usual. It is dark, as these texts stand on parchment.</summary>
    public const string UpModColor = "0E6424";

    /// <summary>A value above its normal one, or another text.</summary>
    public const string UpModFormat = $"<color={UpModColor}><b>{{0}}</b></color>";

    /// <summary>A value below its normal one.</summary>
    public const string DownModFormat = "<color=A81E16><b>{0}</b></color>";

    /// <summary>How options are written in texts.</summary>
    public static readonly IReadOnlyDictionary<string, VarOption> VarOptionNames = new Dictionary<string, VarOption>
    {
        ["NoFmt"] = VarOption.NoFormat,
        ["InvNumModFmt"] = VarOption.InvertNumericModFormat,
    };

    /// <summary>How the value of a variable shows that it is not the normal one.</summary>
    [Flags]
    public enum VarOption
    {
        None = 0,
        NoFormat = 2,
        InvertNumericModFormat = 4,
    }

    /// <summary>The text with its values. One that is not well-formed is logged and comes back as it is.</summary>
    /// <param name="text">The text, or its key.</param>
    /// <param name="tokenEvaluator">Gives the value for each name and each operand.</param>
    public static string ParseText(string text, Func<string, IValueNode> tokenEvaluator)
    {
        try
        {
            text = new DynamicText(tokenEvaluator).Evaluate(text);
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }

        return text.Replace(DynamicText.Comma, ",");
    }

    /// <summary>Gives an attribute's value for its key, and the text for any other.</summary>
    /// <param name="token">What the text names.</param>
    /// <param name="trackedAttributes">Gets every attribute that is read: the text changes with them.</param>
    /// <param name="definitions">All attributes that there are.</param>
    /// <param name="sources">Where attributes are looked for, first in what the text belongs to. The first value counts.</param>
    public static IValueNode ParseTokenToEntityValue(
        string token, ISet<BaseAttribute>? trackedAttributes, IAttributeDefinitions definitions, IReadOnlyList<IHasAttributes> sources)
    {
        if (int.TryParse(token, NumberStyles.Integer, CultureInfo.InvariantCulture, out var key) && definitions[key] is not null)
        {
            return new LiteralValue(findValue(key, trackedAttributes, sources));
        }

        return token switch
        {
            "null" => new LiteralValue(null),
            "IsEntity" => new LiteralValue(sources is [EntityComponent, ..]),
            _ => new LiteralValue(L.LocalizeIfNeeded(token)),
        };
    }

    private static object? findValue(int key, ISet<BaseAttribute>? trackedAttributes, IReadOnlyList<IHasAttributes> sources)
    {
        foreach (var source in sources)
        {
            if (source.GetAttribute(key) is not { } attribute)
            {
                continue;
            }

            trackedAttributes?.Add(attribute);

            if (attribute.ObjectValue is { } value)
            {
                return value is LocalizableText text ? text.ID : value;
            }
        }

        return null;
    }
}
