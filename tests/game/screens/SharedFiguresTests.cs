/*
 * Compares figures and rules which client and server each define for themselves, so that a change
 * to one side alone fails here. Deck formats and single numbers are set side by side, while the
 * choice of words and the check of names run on both sides with the same input. Only agreement is
 * tested: a figure changed alike on both sides still passes.
 */
using vantrel.decks.formats.rules;
using vantrel.decks.model;
using vantrel.leagues;
using vantrel.login;
using vantrel.quests;
using vantrel.runs.line;
using vantrel.server.decks;
using vantrel.server.friends;
using vantrel.server.leagues;
using vantrel.server.texts;
using vantrel.social;
using vantrel.tournaments.live;
using vrk.core.decks;

namespace vantrel.tests;

/// <summary>Client and server share no code, and nobody tells the client these figures.</summary>
public sealed class SharedFiguresTests
{
    [Fact]
    public void BothSidesHaveTheSameFigures()
    {
        DeckFormat[] formats = [DeckFormat.Constructed, DeckFormat.Draft, DeckFormat.HeroLeague];
        // The server's ID is the key into the client's table, so formats are paired by ID and a
        // format unknown to the client fails at the lookup.
        Assert.Equal(
            formats.Select(static format => (format.ID, format.Fewest, format.Most)),
            formats.Select(static format => DeckConstants.DeckFormats[new DeckFormatID($"{format.ID}")])
                .Select(static format => (Guid.Parse($"{format.DeckFormatID}"), format.MinDeckCount, format.MaxDeckCount)));

        (string Name, int Client, int Server)[] figures =
        [
            ("copies of a card", DeckConstants.Default.MaxCardInstancesDefault, DeckFormat.Constructed.MostCopies),
            ("copies in a hero's deck", DeckConstants.HeroLeague.MaxCardInstancesDefault, DeckFormat.HeroLeague.MostCopies),
            ("cards in the market", MaxMarketCountRule.MaxStandardMarketSize, DeckRules.LargestMarket),
            ("letters in the name of a deck", DeckConstants.DeckNameCharacterLimit, server.decks.SerializableDeck.LongestName),
            ("quests", VantrelDailyQuests.MAX_QUESTS, server.quests.Quests.Most),
            ("friends", VantrelSocialProvider.MostFriends, Friends.Most),
            ("points of a ranked win", LeagueWords.WinValue, Ladder.Win),
            ("seconds before a cup", (int)CupCallValidator.UsualMatch.TotalSeconds, (int)server.tournaments.Tournaments.UsualMatch.TotalSeconds),
            ("wins that keep a star", ResignEventButton.WinsForStars, server.runs.Runs.WinsForStars),
        ];
        // The server's value stands as the expected one. The name is in both tuples only so that a
        // failure tells which figure differs.
        Assert.All(figures, static figure => Assert.Equal((figure.Name, figure.Server), (figure.Name, figure.Client)));
    }

    /// <summary>
    /// Numbers run from 0 to 129, which takes in the turns of Russian plurals below and above a
    /// hundred: 1 победа, 2 победы, 5 побед, 11 побед, 21 победа, 111 побед.
    /// </summary>
    [Theory]
    [InlineData("win|wins")]
    [InlineData("победа|победы|побед")]
    public void BothSidesChooseTheSameWords(string forms) => Assert.All(Enumerable.Range(0, 130), number => Assert.Equal(
        new TextVariables("[wins]", number).Apply($"[wins:{forms}]"), new Figures(new Dictionary<string, int> { ["wins"] = number }).FillIn($"{{wins:{forms}}}")));

    /// <summary>Whoever chooses a name reads there why it isn't taken, rather than from the server.</summary>
    [Theory]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(24)]
    [InlineData(25)]
    public void BothSidesTakeTheSameNames(int letters)
    {
        // Only the length varies here. Names with other characters aren't compared.
        var name = new string('a', letters);
        Assert.Equal(People.IsAllowed(name), EnforceValidUserScreenName.IsValid(name));
    }
}
