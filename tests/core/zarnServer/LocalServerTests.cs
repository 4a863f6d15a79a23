/*
 * Runs the client's session against a local server through cut lines, quitting, cached data and a
 * malformed message. Tests that count messages attach Heard to the provider before signing in, so
 * that nothing which arrives early is missed. They then write through the provider and let the
 * game run until the expected answers are in. Server-side hooks cut or delay lines, or send a
 * message of the test's choice.
 */
using System.Collections.Concurrent;
using vrk.core.abilities;
using vrk.core.account.messages;
using vrk.core.application;
using vrk.core.attributes;
using vrk.core.serverData;
using vrk.core.settings.cloudPrefs;
using vrk.core.zarnServer.socket;

namespace vrk.core.tests.zarnServer;

/// <summary>The client against the local server, over the real wire.</summary>
public sealed class LocalServerTests
{
    [Fact]
    public void AfterEveryCut_TheSessionGoesOn_WithNothingLostAndNothingDoubled()
    {
        const int requests = 100;
        using var local = new LocalGame();
        var heard = new Heard(local.Provider);
        local.SignIn();
        Assert.Equal("ann", local.Provider.Session.Authentication!.Success!.Account!.Username);

        for (var i = 1; i <= requests; i++)
        {
            local.Provider.Write(new Dictionary<string, object?>
            {
                ["name"] = "SetClientStorage",
                ["value"] = new Dictionary<string, object?> { ["data"] = $"{i}" },
            });

            // Cuts the line right after every seventh request, 14 times in all, so that requests
            // and answers can be caught on their way.
            if (i % 7 == 0)
            {
                local.Server.Sessions[0].Cut();
            }

            local.Game.RunFrame();
        }

        // Expected are the versions 2 to 101 in order: a lost request would leave the count short,
        // and a doubled one would add a version too many.
        local.Game.WaitForThreads(() => heard.Versions.Count >= requests);
        local.Game.WaitForThreads(() => !local.Provider.Session.Reconnecting);

        // Each request raises the version by one. The account begins with the first.
        Assert.Equal(Enumerable.Range(2, requests), heard.Versions.Select(version => version!.Value));
        // Proves that cuts were really noticed. No exact number is asked for, as a new cut can
        // fall into a reconnect that is still going on.
        Assert.True(heard.Reconnects > 0);
        Assert.True(local.Provider.Initialized);
        Assert.Empty(local.Server.Complaints);
    }

    [Fact]
    public void WhoeverQuitsAsTheLineBreaks_HasDoneWhatTheyPressed()
    {
        // A concurrent queue, because the server may log from threads other than the test's.
        var said = new ConcurrentQueue<string>();
        using var local = new LocalGame(new() { Log = said.Enqueue, LogsConversations = true });
        local.Game.AddService<ExitApplicationControl>();
        local.SignIn();
        // Lets the traffic of the sign-in die down first, so that the write below is what remains
        // to be sent.
        local.Game.WaitForThreads(() => local.Provider.Session.IsQuiet);
        // Both the present session and those to come are slowed down, which keeps the reconnect
        // open long enough to write and quit during it.
        local.Server.Sessions[0].Misbehaviour.Delay = local.Server.NewSessions.Delay = TimeSpan.FromSeconds(0.5);
        local.Server.Sessions[0].Cut();
        local.Game.WaitForThreads(() => local.Provider.Session.Reconnecting);
        local.Provider.Write(new SetClientStorage("pressed"));

        local.Game.Host.RequestQuit();
        // Once quitting is agreed the program could be gone, so by then the server must already
        // have logged the text.
        local.Game.WaitForThreads(() => local.Game.Engine.Quit.IsAgreed);

        Assert.Contains(said, static line => line.Contains("pressed", StringComparison.Ordinal));
    }

    [Fact]
    public void DataThatIsKept_IsNotSentAgain()
    {
        using var local = new LocalGame();
        // These two services keep answers in the data folder and offer them again in later
        // requests.
        local.Game.AddService<RawJsonDataCacheRepository>();
        local.Game.AddService<CachedDataProvider>();
        var heard = new Heard(local.Provider);
        local.SignIn();
        local.Provider.Write(new GetAllAbilitiesList());
        local.Game.WaitForThreads(() => heard.Abilities.Count == 1);
        // Nothing has been kept yet, so the first answer must come in full.
        Assert.False(heard.Matched);
        // Logging out ends the session but not the game, so the second sign-in finds the data that
        // was kept.
        local.Provider.Logout();
        local.Game.WaitForThreads(() => local.Provider.LastDisconnect == ZarnSession.DisconnectReasons.Logout);

        local.SignIn();
        local.Provider.Write(new GetAllAbilitiesList());
        local.Game.WaitForThreads(() => heard.Abilities.Count == 2);

        Assert.True(heard.Matched);
        // Compares the JSON text, because the two answers are separate objects.
        Assert.Equal(JSON.ToJSON(heard.Abilities[0]), JSON.ToJSON(heard.Abilities[1]));

        // What was kept by another version of the program is fetched anew, in the same session.
        local.Game.ExpectsErrors = true;
        var kept = Path.Combine(local.Game.Host.DataFolder, "cachedMessages", "AbilityDefinitions");
        // Changing the type name inside the kept file makes it unreadable for this client, which
        // then has to log an error and ask for the full data.
        File.WriteAllText(kept, File.ReadAllText(kept).Replace(nameof(AllAbilitiesFound), "AllAbilities", StringComparison.Ordinal));
        local.Provider.Write(new GetAllAbilitiesList());
        local.Game.WaitForThreads(() => heard.Abilities.Count == 3);
        Assert.Equal(JSON.ToJSON(heard.Abilities[0]), JSON.ToJSON(heard.Abilities[2]));
    }

    [Fact]
    public void MessageThatDoesNotFit_EndsTheSession_AndIsNamed()
    {
        using var local = new LocalGame();
        local.Game.ExpectsErrors = true;
        local.SignIn();

        // A lone account number does not make a valid update, so the client fails while it
        // analyzes the message.
        local.Server.SessionOf("ann")!.Tell(nameof(AccountPropertiesUpdated), """{"accountID": 5}""");
        local.Game.WaitForThreads(() => local.Provider.LastDisconnect is not null);

        // The reason must be DataError, to tell this end from a logout or a broken line.
        Assert.Equal(ZarnSession.DisconnectReasons.DataError, local.Provider.LastDisconnect);
        Assert.Contains(local.Game.Log, entry => entry.Contains("Failed to analyze AccountPropertiesUpdated: ", StringComparison.Ordinal));
    }

    /// <summary>
    /// Records what the provider delivers. It must be created before SignIn, since listeners hear
    /// only what comes after they are added.
    /// </summary>
    private sealed class Heard
    {
        public Heard(SessionProvider provider)
        {
            provider.AddListener<AccountPropertiesUpdated>(count);
            provider.AddListener<ZarnSocket.SilentReconnectSucceded>(countReconnect);
            provider.AddListener<AllAbilitiesFound>(keep);
            provider.AddListener<ChecksumMatch>(match);
        }

        public List<AllAbilitiesFound> Abilities { get; } = [];

        /// <summary>
        /// Never goes back to false, so it tells only that some match has occurred.
        /// </summary>
        public bool Matched { get; private set; }

        /// <summary>
        /// Null stands for an update without that attribute.
        /// </summary>
        public List<int?> Versions { get; } = [];

        public int Reconnects { get; private set; }

        private void count(AccountPropertiesUpdated update) =>
            Versions.Add(update.Attributes.GetAttribute(CoreAttributes.ClientStorageVersion).Value);

        private void keep(AllAbilitiesFound abilities) => Abilities.Add(abilities);

        private void match() => Matched = true;

        private void countReconnect() => Reconnects++;
    }
}
