using vantrel.cards.archetypes;
using vantrel.looks.customizer;
using vantrel.match.emotes;
using vantrel.match.totems;
using vantrel.scenes;
using vantrel.server;
using vantrel.testing;
using vrk.core.account;
using vrk.engine.ui;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>The player's own table, on which whatever they look at stands at once, and their totems in matches.</summary>
public sealed class LooksSuite : ISuite
{
    private const int framesThatShow = 4;

    public void Measure(Figures figures)
    {
        using (var game = new SignedInGame("own-table", "test/Looks"))
        {
            var (totem, board) = (choose(game, "totem", "totems"), choose(game, "board", "grounds"));

            // Much larger, but read while the pointer rests on it.
            figures.Add("board", board / totem, "ratio", atMost: 2);
            Rest.Measure(figures, "table-idle", game);
        }

        using var server = LocalServer.Start();
        using var match = new MatchClient(server, "ann", MatchClient.Board);
        server.MakeAccount("ben", "secret", "returning-player");
        Finder.FindOrThrow<KnownCards>().Add(
            AccountProvider.Find().Account.GetAttribute(VantrelAttributes.PlayerDoodad).Value!,
            VantrelAttributes.CardImage.Factory("totem/primal/91/frog-owl-heron-whole"));
        match.Begin("1 30x1.3;health=25;hand=1.7 30x1.3;health=25 1.begins", "ben");
        match.WaitForQuestion();
        match.RunUntil(() => match.All<TotemHeads>().TrueForAll(static one => one.IsAwake));

        // Whoever does nothing for a while says so to the other.
        match.Find<AutoEmoteTimer>().Enabled = false;
        match.RunFrames(120);
        Rest.Measure(figures, "totems-idle", match);
    }

    /// <returns>How long the longest frame takes with which another one of the list stands on the table, as the median of many.</returns>
    private static double choose(SignedInGame game, string tab, string list)
    {
        game.Input.Click(game.Find<Toggle>(tab));
        game.Settle();
        var rows = game.All<LookRow>(list);
        var number = 0;
        return Timing.Median(15, () =>
        {
            var row = rows[number++ % rows.Count];
            game.Input.MoveMouse(game.Input.PointOf(row));
            game.Settle();
            row.Choose();
            return Enumerable.Range(0, framesThatShow).Max(_ =>
            {
                var start = Timing.Worked;
                game.RunFrame();
                return Timing.Worked - start;
            });
        });
    }
}
