/*
 * Turns each block of the story file into a chapter, with a table that maps the start of a line to
 * an action on the locals of that block. Night lines look up a road match by name and wrap it with
 * the prize and gift price read so far.
 */
using vantrel.server.campaigns.road;
using vantrel.server.content;
using vantrel.server.rewards;

namespace vantrel.server.campaigns.nights;

/// <summary>Reads them: a block for each chapter.</summary>
internal sealed class ChaptersReader() : ContentReader<Chapters>("story/nights.txt")
{
    protected override Chapters Read(ContentSource source)
    {
        var chapters = new List<Chapter>();

        foreach (var block in source.Blocks)
        {
            // Fresh for each block, so no prize or price carries over from the chapter before. The
            // actions below change these locals, so a night takes what was said above it: without
            // a prize it is refused, without a gift price it gets 0.
            var (chapter, nights, prize, price) = (new Chapter(""), new List<Night>(), null as Reward, 0);
            var lines = new Dictionary<string, Action<Phrase>>
            {
                ["chapter"] = words => chapter = chapter with { Name = words.ExpectRest("a name") },
                ["costs gold"] = words => chapter = chapter with { Price = words.ExpectNumber() },
                ["picture"] = words => chapter = chapter with { Picture = words.ExpectRest("a picture") },
                ["each wins"] = words => prize = Prize.Read(words, source),
                ["each has a gift for gold"] = words => price = words.ExpectNumber(),
                ["night"] = words =>
                {
                    var name = words.ExpectRest("a match");
                    var match = source.Get<RoadMatches>().All.FirstOrDefault(one => one.Name == name)
                        ?? throw new WordingException($"There is no match \"{name}\".");
                    // Night.Place and the deck ID that Nights writes rely on both being there.
                    nights.Add(match is { Rule: not null, Lent: not null }
                        ? new Night(match) { Prize = prize ?? throw new WordingException("First it has to be said what each wins."), GiftPrice = price }
                        : throw new WordingException($"\"{name}\" has no rule that is a place, or lends no deck."));
                },
            };

            if (source.Read(block, lines, "chapter", "night"))
            {
                chapters.Add(chapter with { Nights = nights });
            }
        }

        return new Chapters(chapters);
    }
}
