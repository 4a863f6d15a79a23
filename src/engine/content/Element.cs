namespace vrk.engine.content;

/// <summary>An element of a file as it was written, with the lines that messages name.</summary>
internal sealed class Element(string name, int line)
{
    public readonly List<Setting> Settings = [];
    public readonly List<Element> Children = [];

    public string Name => name;

    public int Line => line;

    /// <summary>What stands between the tags, without the white space around it.</summary>
    public string Text { get; set; } = "";

    /// <summary>Takes an attribute out, so that it isn't taken for a member.</summary>
    public Setting? Take(string wanted)
    {
        var at = Settings.FindIndex(setting => setting.Name == wanted);

        if (at < 0)
        {
            return null;
        }

        var setting = Settings[at];
        Settings.RemoveAt(at);
        return setting;
    }
}

/// <summary>A value under a name: an attribute, or an element where an attribute is not enough.</summary>
internal readonly record struct Setting(string Name, string Value, int Line, Element? Element = null)
{
    public static Setting From(Element element) => new(element.Name, element.Text, element.Line, element);
}
