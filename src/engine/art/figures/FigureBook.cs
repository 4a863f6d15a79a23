namespace vrk.engine.art.figures;

/// <summary>The figures of a file in <c>content/art</c>, found by the words that a picture is asked for with.</summary>
internal sealed class FigureBook
{
    // Before the others, which find parts of theirs in it.
    private static readonly Dictionary<string, FigureBook> read = [];

    private readonly Figure[] figures;
    private readonly ILookup<string, Figure> byName;

    private FigureBook(string name)
    {
        using var stream = typeof(FigureBook).Assembly.GetManifestResourceStream($"art/{name}.txt")
            ?? throw new InvalidOperationException($"The figures called {name} are not part of the program.");
        using var reader = new StreamReader(stream);
        figures = new FigureReader(name, findElsewhere).Read(reader.ReadToEnd());
        byName = figures.SelectMany(static figure => figure.Names, static (figure, word) => (figure, word))
            .ToLookup(named => named.word, named => named.figure);
        read.Add(name, this);
    }

    public static FigureBook Heads { get; } = new("heads");

    public static FigureBook Clothes { get; } = new("clothes");

    public static FigureBook Held { get; } = new("held");

    /// <summary>Persons from head to foot.</summary>
    public static FigureBook Standing { get; } = new("standing");

    public static FigureBook Units { get; } = new("units");

    public static FigureBook Relics { get; } = new("relics");

    public static FigureBook Spells { get; } = new("spells");

    public static FigureBook Sites { get; } = new("sites");

    /// <summary>For card backs.</summary>
    public static FigureBook Signs { get; } = new("signs");

    /// <summary>The first word that is known counts. Where several figures have it, or no word is known, it is drawn by lot.</summary>
    public Figure Find(string[] words, ref ArtRandom random)
    {
        var lot = random.Next();
        var called = words.FirstOrDefault(byName.Contains);

        // Each figure draws for itself: one that is added takes a few pictures and leaves all others as they are.
        return (called is null ? figures : byName[called]).MaxBy(figure => new ArtRandom(lot ^ ArtRecipe.SeedOf(figure.Names[0])).Next())!;
    }

    public bool Knows(IEnumerable<string> words) => words.Any(byName.Contains);

    private static Figure? findElsewhere(string name) =>
        name.Split('/') is [var book, var word] && read.TryGetValue(book, out var known) ? known.byName[word].FirstOrDefault() : null;
}
