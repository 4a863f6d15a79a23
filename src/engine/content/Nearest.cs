namespace vrk.engine.content;

/// <summary>Finds what was meant by a misspelt name.</summary>
public static class Nearest
{
    /// <summary>" Did you mean …?" for a name that is near enough, else nothing.</summary>
    public static string Hint(string wrong, IEnumerable<string> names)
    {
        var best = names
            .Distinct()
            .Select(name => (Name: name, Distance: distance(wrong, name)))
            .OrderBy(candidate => candidate.Distance)
            .FirstOrDefault();

        return best.Name is not null && IsNear(wrong, best.Name) ? $" Did you mean \"{best.Name}\"?" : "";
    }

    public static bool IsNear(string wrong, string name) =>
        distance(wrong, name) <= Math.Max(1, Math.Min(wrong.Length, name.Length) / 3);

    /// <summary>How many letters to add, drop, change or swap with their neighbour; letters of another case count for nothing.</summary>
    private static int distance(string a, string b)
    {
        var steps = new int[a.Length + 1, b.Length + 1];

        for (var i = 0; i <= a.Length; i++)
        {
            for (var j = 0; j <= b.Length; j++)
            {
                if (i == 0 || j == 0)
                {
                    steps[i, j] = i + j;
                    continue;
                }

                var change = same(a[i - 1], b[j - 1]) ? 0 : 1;
                var least = Math.Min(Math.Min(steps[i - 1, j], steps[i, j - 1]) + 1, steps[i - 1, j - 1] + change);
                var swapped = i > 1 && j > 1 && same(a[i - 1], b[j - 2]) && same(a[i - 2], b[j - 1]);
                steps[i, j] = swapped ? Math.Min(least, steps[i - 2, j - 2] + 1) : least;
            }
        }

        return steps[a.Length, b.Length];
    }

    private static bool same(char a, char b) => char.ToUpperInvariant(a) == char.ToUpperInvariant(b);
}
