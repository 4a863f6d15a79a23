using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.tournaments;

namespace vantrel.server.news;

/// <summary>What is new in the game, in its order.</summary>
internal sealed record News(IReadOnlyList<PieceOfNews> All);

/// <summary>It has a page with a picture, or is about something that players can buy or enter.</summary>
internal sealed record PieceOfNews(string Name)
{
    /// <summary>One that the game paints, or else a file to download.</summary>
    public string Picture { get; init; } = "";

    /// <summary>A screen, with what to show there after a colon.</summary>
    public string Link { get; init; } = "";

    public Belonging? Offer { get; init; }

    /// <summary>By its name.</summary>
    public string? Tournament { get; init; }

    /// <summary>Whether everybody has to see it once.</summary>
    public bool IsAlert { get; init; }

    public string Key => $"news.{Name}";

    public string ID => $"{StableID.Of(Key)}";
}

/// <summary>Reads the news.</summary>
internal sealed class NewsReader() : ContentReader<News>("news.txt")
{
    protected override News Read(ContentSource source)
    {
        var all = new List<PieceOfNews>();

        foreach (var block in source.Blocks)
        {
            var piece = new PieceOfNews("");
            var lines = new Dictionary<string, Action<Phrase>>
            {
                ["news"] = words => piece = piece with { Name = words.ExpectRest("a name") },
                ["picture"] = words => piece = piece with { Picture = words.ExpectRest("the name of a picture") },
                ["leads to"] = words => piece = piece with { Link = words.ExpectRest("a screen") },
                ["offers"] = words => piece = piece with { Offer = offer(source, words.ExpectRest("something that the store sells")) },
                ["about"] = words => piece = piece with { Tournament = tournament(source, words.ExpectRest("the name of a tournament")) },
                ["alert"] = _ => piece = piece with { IsAlert = true },
            };

            if (!source.Read(block, lines, "news"))
            {
                continue;
            }

            if (piece is { Picture: "", Offer: null, Tournament: null, IsAlert: false })
            {
                source.Blame(block.First, "News have a picture, offer something, are about a tournament, or are an alert.");
            }

            all.Add(piece);
        }

        return new News(all);
    }

    private static Belonging offer(ContentSource source, string name) =>
        source.Get<CardSet>().Belongings.FirstOrDefault(one => one.Name == name && one.Price is not null)
            ?? throw new WordingException($"The store doesn't sell \"{name}\".");

    private static string tournament(ContentSource source, string name) =>
        source.Get<TournamentTable>().All.Any(one => one.Name == name) ? name : throw new WordingException($"There is no tournament \"{name}\".");
}
