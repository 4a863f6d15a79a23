/*
 * Gives a returning player a profile with something to show: points in five colours, a history of
 * matches, opened chests and a prepared next match. Prepare hands each row of the match table with
 * its index to played, which derives decks, turns and duration from that index. Purse adds money
 * and an untradable copy of each belonging named in the list.
 */
using vantrel.server.accounts;
using vantrel.server.cards;
using vantrel.server.content;
using vantrel.server.economy;
using vantrel.server.economy.ledger;
using vantrel.server.matches.live;
using vantrel.server.profiles;
using vantrel.server.wire;

namespace vantrel.server.situations;

/// <summary>
/// Has three totems and three boards to choose from, and some matches behind them. One more win brings Shadow its tenth level, and its totem a head.
/// </summary>
internal sealed class OwnTable : Situation
{
    private static readonly (string Way, string Opponent, bool HasWon)[] matches =
    [
        ("Ranked", "Ottoline", true), ("Ranked", "Hesper Lowe", true), ("Draft", "Ferro Nine", false), ("Forge", "The Old Ferrywoman", true),
        ("Casual", "Wren Halloway", false),
    ];

    /// <summary>
    /// Compared with the names of belongings in Purse; a name that the content lacks is passed over
    /// without an error.
    /// </summary>
    private static readonly string[] things = ["Loud Neighbors", "The Night Shift", "The Orchard Terrace", "The Kiln Floor", "Hourglass"];

    public override void Prepare(Account account)
    {
        new ReturningPlayer().Prepare(account);
        ColorLadder.Begin(account, Color.Fire, 6_200);
        ColorLadder.Begin(account, Color.Time, 2_700);
        ColorLadder.Begin(account, Color.Justice, 12_300);
        ColorLadder.Begin(account, Color.Primal, ColorLadder.PointsOf(12) + 2_600);
        // Stays 200 points short of what level 10 takes, while Primal lies 2,600 beyond level 12.
        ColorLadder.Begin(account, Color.Shadow, ColorLadder.PointsOf(10) - 200);
        account.Write(new GameAttribute(AccountAttributes.DraftWins, new Dictionary<int, int> { [0] = 6 }));
        History.Keep(account, matches.Select((match, i) => played(match.Way, match.Opponent, match.HasWon, i)));
        account.Write(new GameAttribute(
            AccountAttributes.ChestsOpened, new Dictionary<string, int> { ["Bronze"] = 31, ["Silver"] = 9, ["Gold"] = 4, ["Diamond"] = 1 }));
        PreparedMatch.SetNext(account, "7 unfinished-business;power=5x1.1;play=1.7,1.8 high-water;health=2;hand=2x1.4;power=5x1.4 1.begins");
    }

    public override IReadOnlyList<Change> Purse(LiveContent content) =>
    [
        new Money(Currency.Gold, 12_450),
        new Money(Currency.Gems, 310),
        .. content.Get<CardSet>().Belongings.Where(static one => things.Contains(one.Name)).Select(static one => new Copies(one.ID, 1, IsTradable: false)),
    ];

    /// <summary>
    /// The number sets all that varies: match 4 went first, took 9 + 12 = 21 turns and lasted
    /// 492,000 + 388,000 = 880,000.
    /// </summary>
    private static PlayedMatch played(string way, string opponent, bool hasWon, int number)
    {
        var decks = CardSet.Shipped.Decks;
        // The remainder wraps around the shipped decks. Being two apart, the sides differ as soon
        // as there are three decks: of five, match 4 gets decks 4 and 1.
        var (mine, theirs) = (decks[number % decks.Count], decks[(number + 2) % decks.Count]);
        return new PlayedMatch(Guid.NewGuid(), sideOf("", mine), sideOf(opponent, theirs), hasWon, $"profile.match.{way}")
        {
            WentFirst = number % 2 == 0, Turns = 9 + (number * 3), Lasted = 492_000 + (number * 97_000),
            Cards = [.. mine.Cards.SelectMany(static line => Enumerable.Repeat($"{line.Card.Number}", line.Count))],
        };

        static Side sideOf(string player, ThemeDeck deck) =>
            new(player, cards.definitions.TextKeys.NameOf(deck), deck.Picture, [.. deck.Colors.Select(static color => $"{color}")]);
    }
}
