namespace vrk.core.ui.text.nodes;

/// <summary>A part of an expression that has a value, not only a truth.</summary>
public interface IValueNode : IExpressionNode
{
    /// <summary>Whether the value's text reads as a number.</summary>
    bool IsNumeric { get; }

    /// <summary>Whether the value's text reads as "true" or "false".</summary>
    bool IsBoolean { get; }

    bool IsNull { get; }

    float GetAsNumeric();

    string GetAsString();

    /// <summary>The elements of a list, the characters of a text, or the text of any other value.</summary>
    IEnumerable<object?> GetAsArray();
}
