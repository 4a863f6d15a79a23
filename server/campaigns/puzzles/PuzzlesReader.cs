using System.Globalization;
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.matches.computer;
using vantrel.server.matches.records;
using vantrel.server.matches.solitaire;
using vantrel.server.matches.telling;
using vantrel.server.wire;

namespace vantrel.server.campaigns.puzzles;

/// <summary>A match that has to be won in one turn.</summary>
/// <param name="Collection">To which it belongs.</param>
internal sealed record Puzzle(string Name, string Collection) : OwnMatch(Name)
{
    /// <summary>The card that it is about.</summary>
    private Card card => Setup.One.Hand[0].Card;

    public override IEnumerable<GameAttribute> Attributes =>
    [
        .. base.Attributes,
        new(CardAttributes.Name, new LocalizableText(NameKey)),
        new(CardAttributes.Picture, Pictures.Of(card)),
        new(CardAttributes.Description, new LocalizableText(FactsKey)),
        new(CampaignAttributes.Style, $"{Difficulty}"),
        new(CampaignAttributes.CanBeRepeated, true),
    ];

    /// <summary>From 1 to 3.</summary>
    public int Difficulty { get; init; } = 1;

    public string NameKey => $"puzzle.{ID:n}.name";

    public string FactsKey => $"puzzle.{ID:n}.facts";

    /// <summary>What both have, a line for each, in sentences that are translated like those of cards.</summary>
    public string Facts => string.Join("\n",
    [
        $"<img=heart/>  They have {Setup.Other.Health} health.",
        Setup.Other.InPlay.Count == 1 ? "<img=stone-shield/>  They have a unit." : $"<img=stone-shield/>  They have {Setup.Other.InPlay.Count} units.",
        $"<img=sword/>  You have {Setup.One.InPlay.Count} units.",
        $"<img=deck/>  You have {Setup.One.Hand.Count} cards and {Setup.One.Power.Count} power.",
    ]);

    public override Solitaire Solitaire(CardSet cards) => new(Setup, new Purpose("Puzzle") { Options = options });

    /// <summary>It defends as well as can be.</summary>
    public override IPlayer MakeOpponent(ulong seed, TimeSpan thinkingTime) => new Solver();
}

internal sealed record Puzzles(IReadOnlyList<Puzzle> All);

/// <summary>Reads them: a block for each collection, with a line for each puzzle like "Room for Two = its two sides".</summary>
internal sealed class PuzzlesReader() : ContentReader<Puzzles>("story/puzzles.txt")
{
    protected override Puzzles Read(ContentSource source)
    {
        var puzzles = new List<Puzzle>();

        foreach (var (number, block) in source.Blocks.Index())
        {
            foreach (var line in block.Lines.Skip(1))
            {
                source.Check(line, () =>
                {
                    if (line.Text.Split('=', 2, StringSplitOptions.TrimEntries) is not [var name, var sides])
                    {
                        throw new WordingException("A puzzle is written as \"name = its two sides\".");
                    }

                    var cards = source.Get<CardSet>();

                    try
                    {
                        puzzles.Add(new Puzzle(name, block.First.Text)
                        {
                            Difficulty = Math.Clamp(number + 1, 1, 3),
                            Setup = MatchRecord.Parse($"7 {sides} 1.begins puzzle", cards).Setup,
                        });
                    }
                    catch (FormatException wrong)
                    {
                        throw new WordingException(wrong.Message);
                    }
                });
            }
        }

        return new Puzzles(puzzles);
    }
}
