/*
 * Sorts a command line into named values and plain arguments. Read has to be called before Text,
 * Number and Size, which look up what it stored by the long name, without dashes. Each of them
 * returns null for an option that wasn't given; Number and Size throw a UsageException for a value
 * of the wrong form.
 */
using System.Globalization;
using vrk.engine.content;

namespace vantrel.client;

/// <summary>
/// Reads the options of a command, which are given as "--name value" or "--name=value". One declared as "n|name" can also
/// be given as "-n value".
/// </summary>
internal sealed class OptionReader(params string[] names)
{
    private readonly Dictionary<string, string> values = [];

    /// <summary>What was given without an option's name, in order.</summary>
    public List<string> Plain { get; } = [];

    /// <summary>
    /// An option that is given twice keeps its last value.
    /// </summary>
    public void Read(ReadOnlySpan<string> arguments)
    {
        for (var i = 0; i < arguments.Length; i++)
        {
            if (!arguments[i].StartsWith('-'))
            {
                Plain.Add(arguments[i]);
                continue;
            }

            // Splits at the first equals sign only: "--data=a=b" gives "--data" and "a=b".
            var (given, value) = arguments[i].Split('=', 2) is [var left, var right] ? (left, right) : (arguments[i], null);
            var name = find(given);
            // Moves on to the value, so that the loop doesn't read it again as an argument. It is
            // taken even if it begins with a dash.
            value ??= ++i < arguments.Length ? arguments[i] : throw new UsageException($"{given} needs a value.");
            values[name] = value;
        }
    }

    public string? Text(string name) => values.GetValueOrDefault(name);

    /// <summary>A number above zero.</summary>
    public double? Number(string name)
    {
        if (Text(name) is not { } text)
        {
            return null;
        }

        return double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && number > 0
            ? number
            : throw new UsageException($"--{name} needs a number above zero, not \"{text}\".");
    }

    public PixelSize? Size(string name)
    {
        if (Text(name) is not { } text)
        {
            return null;
        }

        return text.Split('x') is [var left, var right] && length(left) is { } width && length(right) is { } height
            ? new PixelSize(width, height)
            : throw new UsageException($"--{name} needs a width and height like 1280x720, not \"{text}\".");

        // Digits only, from 1 to 16384 for each side.
        static int? length(string text) =>
            int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var pixels) && pixels is > 0 and <= 16384 ? pixels : null;
    }

    private string find(string given)
    {
        foreach (var name in names)
        {
            var full = name.Split('|')[^1];

            // For "t|token" both "--token" and "-t" give "token". A name without a bar equals its
            // full name and has no short form; without that check "-scene" would pass as one.
            if (given == "--" + full || (full != name && given == "-" + name.Split('|')[0]))
            {
                return full;
            }
        }

        throw new UsageException($"There is no option {given}." + Nearest.Hint(given, names.Select(name => "--" + name.Split('|')[^1])));
    }
}
