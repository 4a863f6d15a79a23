/*
 * Checks which hint a spell's targets carry in the offer made to the player who holds it. Each
 * case sets up a match with one spell in hand, has a Telling state it, builds the offer from that
 * same Telling, and turns the hinted ids back into card names through its Knowledge.
 */
using vantrel.server.cards;
using vantrel.server.matches.decisions;
using vantrel.server.matches.messages;
using vantrel.server.matches.offers;
using vantrel.server.matches.telling;

namespace vantrel.server.tests.matches.live;

public sealed class OffersTests
{
    private static readonly CardSet cards = PlayedMatch.CardsFrom("""
        Stone | basic power
        Bear | common unit 2/2
        Guard | common unit 2/2 | Endurance
        Net | common spell | Stun an enemy unit and draw a card.
        Hush | common spell | Silence a unit.
        Judgement | common spell | Silence an enemy unit and give it -2/-2.
        """);

    /// <summary>Cards for which the spell would do nothing don't shine as good targets.</summary>
    [Theory]
    [InlineData("Net", "Strong Bear, Weak Guard")]
    [InlineData("Hush", "Negative Guard, Strong Guard, Weak Bear")]
    [InlineData("Judgement", "Strong Bear, Strong Guard")]
    public void Targets_AreHintedAt_ByWhatComesOfIt(string spell, string expected)
    {
        // Only Hush gets a Guard on its own side, so one card name shows up under two hints:
        // Negative for the own Guard, Strong for the enemy's. Bear has no text to silence and is
        // Weak.
        var match = new PlayedMatch(cards, $"{(spell == "Hush" ? "Guard" : "")}; hand {spell} | Bear, Guard").Match;
        var game = new Game(Guid.NewGuid(), [new(new Guid(1, 0, 0, new byte[8]), "Ann", "0001"), new(new Guid(2, 0, 0, new byte[8]), "Ben", "0002")]);
        var telling = new Telling(0, game, static _ => { });
        telling.State(match);
        var offer = (SelectionWithTargetsAndActionsRequired)new Offers(match, telling).For(match.DecisionOf(0)!);

        var names = match.InPlay.ToDictionary(card => telling.Knowledge.IDOf(card.Entity), static card => card.Printed.Card.Name);
        var hints = offer.TargetMap.Single(static one => one.SelectableAction.Description == nameof(Act.Play)).TargetInfoList[0].HintTargetMap;
        // Sorting the joined texts makes the result independent of the map's order.
        Assert.Equal(expected, string.Join(", ", hints.SelectMany(hint => hint.Value.Select(id => $"{hint.Key} {names[id]}")).Order()));
    }
}
