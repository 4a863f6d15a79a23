/*
 * Turns the text of a figure file into figures, line by line. A line that starts without a space
 * names a new figure; indented lines add plates and lamps to the lists that finish later stores
 * under those names. The word "with" copies the parts of a figure that is already complete, so the
 * order of figures in the file matters. The lists belong to the instance, and FigureBook makes a
 * new reader for each file.
 */
using System.Globalization;

namespace vrk.engine.art.figures;

/// <summary>Reads a file of figures. <c>content/art/README.md</c> tells how they are written.</summary>
/// <param name="file">Its name, for faults.</param>
/// <param name="elsewhere">Finds a figure of another file by a name like "units/frog".</param>
internal sealed class FigureReader(string file, Func<string, Figure?> elsewhere)
{
    /// <summary>
    /// Files count in hundredths of a figure's size: 50 becomes 0.5.
    /// </summary>
    private const float unit = 0.01f;

    private readonly List<Figure> figures = [];
    private readonly List<Plate> plates = [];
    private readonly List<Lamp> lamps = [];
    private string[] names = [];

    /// <exception cref="FormatException">Names the line that is wrong.</exception>
    public Figure[] Read(string text)
    {
        foreach (var (i, line) in text.Split('\n').Index())
        {
            // Empty lines and those with only a remark give no words and are passed over, which
            // also keeps line[0] below from reading an empty line.
            var words = line.Split('#')[0].Split([' ', '\r'], StringSplitOptions.RemoveEmptyEntries);

            if (words.Length > 0 && line[0] != ' ')
            {
                // Has to run before the names change, as it stores the collected parts under the
                // old ones.
                finish();
                names = words;
            }
            else if (words.Length > 0 && !tryRead(words))
            {
                throw new FormatException($"{file}, line {i + 1}: \"{line.Trim()}\" is no part of a figure.");
            }
        }

        // No further name follows the last figure, so it is stored here.
        finish();
        return [.. figures];
    }

    private void finish()
    {
        if (names.Length > 0)
        {
            // The lists are copied into arrays, so clearing them does not touch the stored figure.
            figures.Add(new Figure(names, [.. plates], [.. lamps]));
            plates.Clear();
            lamps.Clear();
        }
    }

    private bool tryRead(string[] words)
    {
        if (words is ["with", var name])
        {
            // Figures of this file come first, and only those above: the current one is not in the
            // list yet. An unknown name returns false, which Read turns into an exception.
            var other = figures.Find(figure => figure.Names.Contains(name)) ?? elsewhere(name);
            plates.AddRange(other?.Plates ?? []);
            lamps.AddRange(other?.Lamps ?? []);
            return other is not null;
        }

        // The leading words that start with a letter tell the kind; all after them must be
        // numbers.
        var kinds = words.TakeWhile(static word => char.IsAsciiLetter(word[0])).ToArray();
        var numbers = new List<float>();

        foreach (var word in words[kinds.Length..])
        {
            if (!float.TryParse(word, CultureInfo.InvariantCulture, out var number))
            {
                return false;
            }

            numbers.Add(number * unit);
        }

        // "eyes 10 -20 5" gives a lamp at (0.1, -0.2) of size 0.05 without slant. With too few
        // numbers, "eyes" falls through to tryAdd, which refuses it because it is no cut. A plate
        // without a stuff is made of Body.
        return kinds switch
        {
            ["eyes"] when numbers is [var x, var y, var size, .. var slant] => add(new Lamp(new Vector2(x, y), size, IsEye: true, slant.FirstOrDefault())),
            ["core"] when numbers is [var x, var y, var size] => add(new Lamp(new Vector2(x, y), size, IsEye: false, 0)),
            [var cut] => tryAdd(cut, nameof(Stuff.Body), numbers),
            [var cut, var stuff] => tryAdd(cut, stuff, numbers),
            _ => false,
        };
    }

    private bool add(Lamp lamp)
    {
        lamps.Add(lamp);
        return true;
    }

    private bool tryAdd(string cut, string stuff, List<float> numbers)
    {
        // An outline needs at least three points, and each point two numbers.
        if (!Enum.TryParse(cut, ignoreCase: true, out Cut known) || !Enum.TryParse(stuff, ignoreCase: true, out Stuff madeOf)
            || numbers.Count < 6 || numbers.Count % 2 != 0)
        {
            return false;
        }

        var outline = numbers.Chunk(2).Select(static pair => new Vector2(pair[0], pair[1])).ToArray();

        // Points on the axis have no mirror image.
        var mirrored = known == Cut.Whole ? outline.Reverse().Where(static point => point.X != 0).Select(static point => point with { X = -point.X }) : [];
        // The left half runs back from bottom to top, so that the outline goes round without
        // crossing itself: (0, -1), (0.5, 0), (0, 1) gains only (-0.5, 0).
        plates.Add(new Plate(known, madeOf, [.. outline, .. mirrored]));
        return true;
    }
}
