/*
 * Turns the blocks of story/road.txt into road matches, in the order of the file. For each block
 * it builds a table of actions by line name; these overwrite captured locals, from which the match
 * is put together once the block has been read. Avatars, relics and decks are looked up by name in
 * the card set of the same source, and an unknown name ends in a WordingException.
 */
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.matches.records;
using vantrel.server.matches.state;

namespace vantrel.server.campaigns.road;

internal sealed record RoadMatches(IReadOnlyList<RoadMatch> All);

/// <summary>Reads who waits along the road: a block for each match.</summary>
internal sealed class RoadMatchesReader() : ContentReader<RoadMatches>("story/road.txt")
{
    protected override RoadMatches Read(ContentSource source)
    {
        var matches = new List<RoadMatch>();

        foreach (var block in source.Blocks)
        {
            var cards = source.Get<CardSet>();
            // Setup and Opponent stay null until "against" and the final step below fill them, so
            // nothing may read them earlier.
            var (match, side, name) = (new RoadMatch("") { Setup = null!, Opponent = null! }, null as PlayerSetup, "");
            var lines = new Dictionary<string, Action<Phrase>>
            {
                ["match"] = words => name = words.ExpectRest("a name"),
                ["against"] = words => match = match with { Opponent = cards.AvatarNamed(words.ExpectRest("who is played against")) },
                ["plays"] = words => side = parse(words.ExpectRest("his side"), cards),
                ["his rule"] = words => match = match with { Rule = cards.Named[words.ExpectRest("a relic")] },
                ["lends"] = words => match = match with { Lent = find(words, cards) },
                ["offers"] = words => match = match with { Lent = find(words, cards), IsForChoice = true },
                ["overlooks"] = words => match = match with { Overlooks = words.ExpectNumber() },
                ["thinks"] = _ => match = match with { Thinks = true },
            };

            // What follows relies on "plays" having run, since side is null until then.
            if (source.Read(block, lines, "match", "against", "plays"))
            {
                var starter = cards.Decks.First(static deck => deck.IsStarter);
                // Added only now because "his rule" may stand before or after "plays". The relic
                // becomes a further entry of its own: two entries in play become three.
                var his = match.Rule is { } rule ? side! with { InPlay = [.. side.InPlay, [Printings.Of(cards)[rule.Number]]] } : side!;
                // SetupAgainst later replaces the seed 7 and the starter deck's side; his side and
                // HasFirstHands remain.
                matches.Add(match with { Name = name, Setup = new MatchSetup(7, PlayerSetup.Of(starter, cards), his) { HasFirstHands = true } });
            }
        }

        return new RoadMatches(matches);
    }

    private static ThemeDeck find(Phrase words, CardSet cards)
    {
        var name = words.ExpectRest("a deck");
        // The name must match exactly, including upper and lower case.
        return cards.Decks.FirstOrDefault(one => one.Name == name) ?? throw new WordingException($"There is no deck \"{name}\".");
    }

    private static PlayerSetup parse(string side, CardSet cards)
    {
        // Both kinds of failure become a WordingException, as for unknown names; others pass
        // through unchanged.
        try
        {
            return PlayerSetup.Parse(side, cards);
        }
        catch (Exception wrong) when (wrong is ArgumentException or KeyNotFoundException)
        {
            throw new WordingException($"That is no record of a side with these cards: {wrong.Message}");
        }
    }
}
