/*
 * Lets six simulated players use one server at the same time, and then compares its database with
 * what they should own.
 */
namespace vantrel.server.tests.lives;

public sealed class LivesTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lives-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public async Task Everybody_GetsThroughTheDay_AndHasWhatTheyWereGiven()
    {
        var lives = new Lives();

        using (var server = LocalServer.Start(new() { DataFolder = folder }))
        {
            const int players = 6;

            for (var i = 0; i < players; i++)
            {
                server.MakeAccount(Lives.NameOf(i), "secret", "returning-player");
                server.Give(Lives.NameOf(i), "gold", 20_000);
            }

            await lives.Live(server, players, things: 20, atOnce: players);
            Assert.Empty(lives.Faults);
            Assert.Empty(server.Complaints);
        }

        // The file is read only after the block above has disposed of the server. The second look
        // at Faults is needed because Check adds its findings to the same list.
        lives.Check(Path.Combine(folder, "server.db"));
        Assert.Empty(lives.Faults);
    }
}
