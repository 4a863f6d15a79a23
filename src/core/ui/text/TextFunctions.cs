using vrk.core.ui.text.nodes;

namespace vrk.core.ui.text;

/// <summary>What expressions can ask of their values.</summary>
public static class TextFunctions
{
    /// <summary>Whether the subject has an element whose text is the first argument.</summary>
    public static IValueNode Contains(IValueNode subject, IReadOnlyList<IValueNode> arguments)
    {
        var wanted = arguments[0].GetAsString();
        return new LiteralValue(subject.GetAsArray().Any(element => element is not null && Value.TextOf(element) == wanted));
    }
}
