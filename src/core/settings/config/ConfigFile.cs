using System.Collections;
using System.Text;
using vrk.core.fileio;
using vrk.engine.content;

namespace vrk.core.settings.config;

/// <summary>
/// Texts by key, as read from lines of the form "key = value". The case of keys doesn't matter. Lines that begin with "#"
/// or "//" are comments; where a key is repeated, the first line counts and the log tells.
/// </summary>
public class ConfigFile : IConfigReadable, IEnumerable<KeyValuePair<string, string>>
{
    private readonly Dictionary<string, string> config = new(StringComparer.OrdinalIgnoreCase);
    private readonly StringBuilder duplicateLogger = new();

    public ConfigFile()
    {
    }

    /// <summary>Reads a UTF-8 file. A missing one is empty.</summary>
    public ConfigFile(string filepath)
    {
        if (VRKFileIO.File.Exists(filepath))
        {
            using var reader = new StreamReader(filepath);
            read(reader, filepath);
        }
    }

    /// <summary>Reads a file that ships with the program. A missing one is empty.</summary>
    public ConfigFile(RawFile? contents)
    {
        if (contents.Exists())
        {
            read(new StringReader(contents.Text), contents.Name);
        }
    }

    public static ConfigFile FromFileContents(string contents)
    {
        var file = new ConfigFile();
        file.read(new StringReader(contents), "the text");
        return file;
    }

    public virtual string? Get(string? key) => string.IsNullOrEmpty(key) ? null : config.GetValueOrDefault(key);

    public virtual IEnumerator<KeyValuePair<string, string>> GetEnumerator() => config.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    /// <summary>Takes each pair that is read. An earlier value stays.</summary>
    protected virtual void add(string key, string value) => set(key, value, warnIfDuplicate: true);

    /// <summary>Replaces an earlier value.</summary>
    protected virtual void set(string key, string value) => set(key, value, warnIfDuplicate: false);

    protected void set(string key, string value, bool warnIfDuplicate)
    {
        key = key.Trim();

        if (key.Length == 0)
        {
            return;
        }

        if (!warnIfDuplicate)
        {
            config[key] = value.Trim();
        }
        else if (!config.TryAdd(key, value.Trim()))
        {
            duplicateLogger.Append("Duplicate key: ").Append(key).Append(" will be ignored\n");
        }
    }

    private void read(TextReader reader, string name)
    {
        while (reader.ReadLine() is { } line)
        {
            if (line.StartsWith('#') || line.StartsWith("//", StringComparison.Ordinal))
            {
                continue;
            }

            var sign = line.IndexOf('=');

            if (sign > 0)
            {
                add(line[..sign], line[(sign + 1)..]);
            }
        }

        if (duplicateLogger.Length > 0)
        {
            Log.Warning($"{name}\n{duplicateLogger}Duplicates Found!\n");
        }
    }
}
