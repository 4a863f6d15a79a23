using vantrel.server.cards;
using vantrel.server.matches.records;
using vantrel.server.matches.state;

namespace vantrel.server.tournaments;

/// <summary>Heroes around whom decks are built, and what they have learned.</summary>
internal static class Heroes
{
    /// <summary>The hero of a run, followed by what they carry; none if it has no hero.</summary>
    public static IReadOnlyList<Printed> Of(TournamentRun run, CardSet cards) =>
        run.Hero is { } id && Printings.Of(cards).Find(id) is { } hero ? [hero, .. run.Upgrades.Select(Printings.Of(cards).Find).OfType<Printed>()] : [];

    /// <summary>The computer has a hero of its deck's colours, who has learned the same.</summary>
    public static MatchSetup SetupAgainst(PlayerSetup player, LocalServer server)
    {
        var setup = server.Matches.AnySetup(player.Deck) with { One = player };
        var (deck, cards) = (setup.Other.Deck, server.Cards.Set);
        Color[] colors = [.. deck.SelectMany(static card => card.Card.Colors).Distinct()];
        Printed[] heroes = [.. cards.Cards.Where(card => card.Kind == CardKind.Hero && !card.Colors.Except(colors).Any())
            .Select(card => Printings.Of(cards)[card.Number])];
        return heroes.Length == 0 ? setup : setup with { Other = setup.Other with { Hero = [server.Chance.GetItems(heroes, 1)[0], .. player.Hero.Skip(1)] } };
    }
}
