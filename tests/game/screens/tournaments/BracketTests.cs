/*
 * Feeds made-up matches of a tournament round into TournamentBracketData and checks which players,
 * ranks and results it shows. The helper play turns a short text into matches, the bracket takes
 * them in through Update, and nameOf turns its players back into single characters that can be
 * compared. The constructor signs in player 0, for whom the bracket marks a place.
 */
using vantrel.profile;
using vantrel.tournaments;
using vantrel.tournaments.bracket;
using vantrel.tournaments.data;
using vantrel.tournaments.messages;
using vantrel.tournaments.records;
using vrk.core.account;
using vrk.core.ids;
using vrk.core.match;
using vrk.core.switchboard;

namespace vantrel.tests.tournaments;

public sealed class BracketTests : IDisposable
{
    /// <summary>
    /// Shared by the status, the bracket and the views, so that they speak of the same round.
    /// </summary>
    private static readonly TournamentID tournament = new(Guid.NewGuid());
    private static readonly TournamentRoundID round = new(Guid.NewGuid());

    private readonly HeadlessGame game = new();
    private readonly FakeSession session;

    public BracketTests()
    {
        session = game.AddService<FakeSession>();
        game.AddService<FeatureSwitchboard>();
        game.AddService<TournamentsV2Provider>();
        // The account is that of player 0, whom play seats first. Without it the bracket would
        // have no current player to mark.
        var accounts = game.AddService<AccountProvider>();
        accounts.SetFactory(new VantrelAccount());
        accounts.Initialize(new SerializableAccount { AccountID = player(0) });
        game.RunFrame();
        session.Connect();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// Each part has a letter for a match: U if the upper one has won, L for the lower one, o while it goes on. Expected are all parts with the
    /// players that are known, from 0.
    /// </summary>
    [Theory]
    [InlineData(2, "o", -1, "01", 1, false)]
    [InlineData(2, "L", -1, "01 10", 2, true)]
    [InlineData(8, "Uooo", -1, "01234567 0...", 1, false)]
    [InlineData(8, "ULUL", -1, "01234567 0347", 2, false)]
    [InlineData(8, "ULUL o", -1, "01234567 0347 ..", 2, false)]
    [InlineData(8, "ULUL UL", -1, "01234567 0347 07", 3, false)]
    [InlineData(8, "ULUL UL L", -1, "01234567 0347 07 70", 4, true)]
    [InlineData(8, "ULUL UL", 2, "01234567 0347 07", 3, true)]
    [InlineData(16, "UUUUUUUU", 4, "0123456789abcdef 02468ace", 2, false)]
    public void WhatIsKnown_AndWhatFollows_Show(int size, string played, int announced, string expected, int current, bool isOver)
    {
        // With -1 no status is sent. "ULUL UL" shows what that changes: with 2 parts announced the
        // round is over, without them it still goes on.
        if (announced > 0)
        {
            session.Receive(new TournamentV2Status
            {
                Definitions = [new() { TournamentID = tournament, RoundData = [new() { RoundID = round, SynchronousData = new() { SubRounds = announced } }] }],
            });
        }

        var bracket = new TournamentBracketData(tournament, round, shardID: null);
        var matches = play(size, played);

        // An older match at the same table counts for nothing.
        matches.Add(new TournamentV2Match { GameID = new GameID(Guid.NewGuid()), Players = [one(5), one(6)], StartTime = ZarnTime.MinValue });
        bracket.Update(new TournamentV2SynchronousView { TournamentID = tournament, RoundID = round, Matches = [.. matches] });

        // Each part becomes one word. "0..." has four places, of which the first is decided.
        Assert.Equal(
            expected,
            string.Join(' ', bracket.RoundMatches.Values.Select(static part => string.Concat(part.SelectMany(static match => match.Players).Select(nameOf)))));
        // The current part is one more than those that are finished: "ULUL o" has one and gives 2,
        // "ULUL UL L" has three and gives 4.
        Assert.Equal((current, isOver), (bracket.GetCurrentSubRound(), bracket.AllSubRoundsComplete));
        Assert.Equal(TournamentBracketData.PreSeedOrder(size), bracket.RoundMatches[0].SelectMany(static match => match.Players)
            .Select(static player => player.GetOne<TournamentMatchPlayerData>().PreSeedRank!.Value));
        Assert.Contains(bracket.LastPlayerMatch!.Players, static player => player.GetOne<TournamentMatchPlayerData>().IsCurrentPlayerPosition);
    }

    [Fact]
    public void WhoeverHasNobodyToPlay_LeavesTheOthersTheirNumbers_AndViewsOfOthersAreIgnored()
    {
        var shard = new TournamentShardID(Guid.NewGuid());
        var bracket = new TournamentBracketData(tournament, round, shard);
        // Everything fits but the shard, so these four matches must leave the bracket empty.
        bracket.Update(
            new TournamentV2SynchronousView { TournamentID = tournament, RoundID = round, ShardID = new(Guid.NewGuid()), Matches = [.. play(8, "UUUU")] });
        Assert.Empty(bracket.RoundMatches);

        var matches = play(4, "oo");
        matches[0].Players = [one(0)];
        bracket.Update(new TournamentV2SynchronousView { TournamentID = tournament, RoundID = round, ShardID = shard, Matches = [.. matches] });
        // Player 0 sits alone, yet the table keeps two places. The empty one has no rank and uses
        // up no number, so the next player has 2 and not 3.
        Assert.Equal(
            [1, null, 2, 3],
            bracket.RoundMatches[0].SelectMany(static match => match.Players).Select(static player => player.GetOne<TournamentMatchPlayerData>().PreSeedRank));
    }

    private static string nameOf(DataComposition player) => player.GetOne<TournamentMatchPlayerData>().DisplayName is { Length: > 0 } name ? name : ".";

    /// <summary>
    /// The same number gives the same ID each time, which is how a winner is found among the
    /// players. One is added, so that player 0 doesn't get an empty Guid.
    /// </summary>
    private static AccountID player(int number) => new(new Guid(number + 1, 0, 0, new byte[8]));

    /// <summary>
    /// Hexadecimal keeps each name to one character up to player 15, as the field of 16 needs.
    /// </summary>
    private static TournamentV2MatchPlayer one(int number) => new() { AccountID = player(number), DisplayName = $"{number:x}" };

    /// <summary>
    /// Plays the parts one after another; the winners of one are the field of the next. With 8
    /// players, "ULUL UL" leaves 0, 3, 4 and 7 after the first part, then 0 and 7. A part may have
    /// fewer results than tables, but not more, or the index runs past the end.
    /// </summary>
    private static List<TournamentV2Match> play(int size, string played)
    {
        var (matches, left) = (new List<TournamentV2Match>(), Enumerable.Range(0, size).ToList());

        foreach (var (part, results) in played.Split(' ').Index())
        {
            var next = new List<int>();

            foreach (var (table, result) in results.Index())
            {
                var winner = result == 'o' ? null as int? : left[(2 * table) + (result == 'L' ? 1 : 0)];
                // An open match passes on 0 merely to fill its place, so that table n still finds
                // its pair at 2n and 2n + 1.
                next.Add(winner ?? 0);
                matches.Add(new()
                {
                    GameID = new GameID(Guid.NewGuid()), Round = part, Table = table, StartTime = new ZarnTime(1),
                    Players = [one(left[2 * table]), one(left[(2 * table) + 1])], Winner = winner is { } known ? player(known) : null,
                });
            }

            left = next;
        }

        return matches;
    }
}
