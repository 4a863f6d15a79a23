using System.Collections;
using System.Globalization;

namespace vrk.core.ui.text.nodes;

/// <summary>A value of any kind. Texts that read as numbers or truths count as such.</summary>
public abstract class Value : IValueNode
{
    private const NumberStyles numberStyle = NumberStyles.Float | NumberStyles.AllowThousands;

    public virtual bool IsNumeric => nodeValue is { } value && float.TryParse(TextOf(value), numberStyle, CultureInfo.InvariantCulture, out _);

    public virtual bool IsBoolean => nodeValue is { } value && bool.TryParse(TextOf(value), out _);

    public virtual bool IsNull => nodeValue is null;

    protected abstract object? nodeValue { get; }

    public virtual float GetAsNumeric() => float.Parse(GetAsString(), numberStyle, CultureInfo.InvariantCulture);

    public virtual string GetAsString() => nodeValue switch
    {
        null => "null",
        IEnumerable list and not string => $"[{string.Join(", ", list.Cast<object?>().Select(TextOf))}]",
        { } value => TextOf(value),
    };

    public virtual IEnumerable<object?> GetAsArray() =>
        nodeValue is IEnumerable list ? list.Cast<object?>() : [GetAsString()];

    /// <summary>What is present is true, the number 0 too, unless it reads as "false".</summary>
    public virtual bool GetAsBoolean() =>
        nodeValue is { } value && (!bool.TryParse(TextOf(value), out var truth) || truth);

    public virtual bool EquateWith(IExpressionNode other) => other is IValueNode value
        && ((IsNull && value.IsNull)
            || (IsNumeric && value.IsNumeric ? GetAsNumeric() == value.GetAsNumeric()
                : IsBoolean && value.IsBoolean ? GetAsBoolean() == value.GetAsBoolean()
                : GetAsString() == value.GetAsString()));

    public override string ToString() => GetAsString();

    /// <summary>Written in the one way in which expressions are read, whatever the player's language.</summary>
    internal static string TextOf(object? value) => Convert.ToString(value, CultureInfo.InvariantCulture) ?? "";
}
