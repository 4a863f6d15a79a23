namespace vantrel.tools;

/// <summary>Which files make up the bundles, as "bundles.txt" in the content folder says.</summary>
internal sealed class BundlePlan
{
    /// <summary>Manifests are asked for by these names.</summary>
    private static readonly Dictionary<string, string> branches = new() { ["TC"] = "1.59.1", ["CR"] = "CRContent4" };

    public required IReadOnlyList<PlannedBundle> Bundles { get; init; }

    /// <summary>The names of the bundles in each category.</summary>
    public required IReadOnlyDictionary<string, string[]> Categories { get; init; }

    /// <exception cref="FormatException">Something in the plan makes no sense.</exception>
    public static BundlePlan Read(string contentFolder)
    {
        var bundles = new List<PlannedBundle>();
        var categories = new Dictionary<string, string[]>();

        foreach (var line in File.ReadLines(Path.Combine(contentFolder, "bundles.txt")))
        {
            if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is not [{ } kind, ..] words || kind[0] == '#')
            {
                continue;
            }

            if (words is not [_, { } name, _, ..] || (kind != "category" && !branches.ContainsKey(kind)))
            {
                throw new FormatException($"bundles.txt: \"{line}\" is neither \"TC|CR BUNDLE PATH…\" nor \"category NAME BUNDLE…\".");
            }

            // The game tells bundles apart by their names alone, also those of different branches. One can go on in another line.
            var begun = bundles.FindIndex(bundle => bundle.Name == name);

            if (kind == "category" ? categories.ContainsKey(name) : begun >= 0 && bundles[begun].Branch != branches[kind])
            {
                throw new FormatException($"bundles.txt: there are two lines for {name}.");
            }

            if (kind == "category")
            {
                categories.Add(name, words[2..]);
            }
            else
            {
                var files = words[2..].SelectMany(path => filesOf(contentFolder, path));

                if (begun >= 0)
                {
                    bundles[begun] = bundles[begun] with { Files = [.. bundles[begun].Files.Concat(files).Order(StringComparer.Ordinal)] };
                }
                else
                {
                    bundles.Add(new PlannedBundle(branches[kind], name, [.. files.Order(StringComparer.Ordinal)]));
                }
            }
        }

        var unknown = categories.Values.SelectMany(static names => names).Except(bundles.Select(static bundle => bundle.Name)).FirstOrDefault();
        return unknown is null
            ? new BundlePlan { Bundles = bundles, Categories = categories }
            : throw new FormatException($"bundles.txt: there is no bundle {unknown}.");
    }

    private static IEnumerable<string> filesOf(string contentFolder, string path)
    {
        var place = Path.Combine(contentFolder, path);
        var files = Directory.Exists(place) ? Directory.EnumerateFiles(place, "*", SearchOption.AllDirectories)
            : File.Exists(place) ? [place]
            : throw new FormatException($"bundles.txt: there is no {path}.");
        return files.Where(isContent).Select(file => Path.GetRelativePath(contentFolder, file).Replace('\\', '/'));
    }

    /// <summary>Texts between them are for the server and for people.</summary>
    private static bool isContent(string file) => Path.GetExtension(file) is not (".txt" or ".md");
}
