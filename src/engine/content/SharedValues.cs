using System.Text;

namespace vrk.engine.content;

/// <summary>
/// Colours and measures that many files share: the attributes of the one element in "look.xml". Anywhere else "$gold"
/// stands for the one called gold, and "$$" for a plain "$". A "$" without a letter behind it is one anyway.
/// </summary>
internal sealed class SharedValues(ContentFiles files)
{
    public const string Name = "look";

    private readonly Lazy<Dictionary<string, string>> values = new(() => read(files));

    /// <summary>Puts the values in place of their names, in all attributes from an element down.</summary>
    public void Insert(Element element, string file)
    {
        for (var i = 0; i < element.Settings.Count; i++)
        {
            var setting = element.Settings[i];

            if (setting.Value.Contains('$'))
            {
                element.Settings[i] = setting with { Value = insert(setting, file) };
            }
        }

        foreach (var child in element.Children)
        {
            Insert(child, file);
        }
    }

    private static Dictionary<string, string> read(ContentFiles files)
    {
        const string path = Name + FilePlan.Ending;
        var root = files.Read(path) is { } file ? ElementReader.Read(file, path, files.Report) : null;
        return root?.Settings.ToDictionary(setting => setting.Name, setting => setting.Value) ?? [];
    }

    private string insert(in Setting setting, string file)
    {
        var text = setting.Value;
        var result = new StringBuilder();

        for (var i = 0; i < text.Length; i++)
        {
            var next = i + 1 < text.Length ? text[i + 1] : ' ';

            if (text[i] != '$' || !(next == '$' || char.IsAsciiLetter(next)))
            {
                result.Append(text[i]);
                continue;
            }

            i++;
            var end = i;

            while (end < text.Length && char.IsAsciiLetterOrDigit(text[end]))
            {
                end++;
            }

            if (end > i)
            {
                result.Append(valueOf(text[i..end], file, setting.Line));
                i = end - 1;
            }
            else
            {
                result.Append('$');
            }
        }

        return result.ToString();
    }

    private string valueOf(string name, string file, int line)
    {
        if (values.Value.TryGetValue(name, out var value))
        {
            return value;
        }

        files.Report(new ContentFault(file, line, $"{Name}{FilePlan.Ending} has no \"{name}\"." + Nearest.Hint(name, values.Value.Keys)));
        return "$" + name;
    }
}
