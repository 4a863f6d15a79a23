/*
 * Signs in to a local server over a network connection and loads everything the game needs to know
 * of its cards. The server, an account and the game's services come first, then four sources that
 * share one SessionProvider, and only then the sign-in, which hands the provider its session. The
 * requests go out together, and the test waits until all four sources are initialized before it
 * compares their data.
 */
using vantrel.cards.archetypes;
using vantrel.server;
using vrk.core.abilities;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.commands;
using vrk.core.gameTerms;
using vrk.core.networking;
using vrk.core.serverData;
using vrk.core.services;
using vrk.core.sqlite.archetypes;
using vrk.core.zarnServer;
using vrk.core.zarnServer.authentication;
using vrk.core.zarnServer.gateway;
using vrk.testing;

namespace vantrel.tests.content;

public sealed class FirstSignInTests
{
    /// <summary>All that the game needs to know of its cards comes over the real line from the local server's own card set.</summary>
    [Fact]
    public void DefinitionsAbilitiesTermsAndOwnedCards_ArriveAfterSigningIn()
    {
        using var server = LocalServer.Start();
        // The name has to be the one that signIn asks a proof for.
        server.MakeAccount("ann", "secret", "full-collection");
        using var game = new HeadlessGame();
        // Has to come before the connection is opened, so that the game accepts the server's
        // certificate authority.
        LocalAuthority.Trust(server.Authority);
        addService<CommandExecutor>();
        addService<EventDispatcher>();
        var session = addService<SessionProvider>();
        game.RunFrame();
        addService<RawJsonDataCacheRepository>();
        addService<CachedDataProvider>();

        var db = new ArchetypeDB(new VantrelArchetypesTable(), new VantrelArchetypes());
        new InitializeArchetypeSQL(db).MoveNext();
        var archetypes = new ZarnSqlCacheArchetypesSource(session, new VantrelArchetypes(), db);
        var abilities = new ZarnAbilitiesSource(session, new BasicAbilityFactory());
        var terms = new ZarnGameTermsSource(session);
        var owned = new ZarnCollectionSource(session);
        // The sources already hold the provider, which gets its session in here; their requests
        // must come after this.
        signIn(game, server, session);

        archetypes.Request();
        abilities.Request();
        terms.Request();
        owned.Request();
        // The answers may come in any order, as the wait ends only when the last source is ready.
        game.WaitForThreads(() => archetypes.Initialized && abilities.Initialized && terms.Initialized && owned.Initialized);

        Assert.True(archetypes.All.Count > 120, $"{archetypes.All.Count} archetypes");
        Assert.NotEmpty(abilities.Data);
        // Every owned card must have a definition. This also passes for an empty collection, which
        // is why the next line is needed.
        Assert.All(owned.CardCounts.Keys, card => Assert.True(archetypes.IsValidArchetypeID(card)));
        Assert.NotEmpty(owned.CardCounts);
        Assert.Empty(server.Complaints);
        db.Dispose();
    }

    /// <summary>
    /// Connects, authenticates and then passes the session on. Each step is started and then waited
    /// for through CurrentState, since the connection works in the background.
    /// </summary>
    private static void signIn(HeadlessGame game, LocalServer server, SessionProvider session)
    {
        var connection = new AsyncConnection(new GatewayConnector("127.0.0.1", server.GatewayPort, LocalServer.GameVersion));
        connection.StartConnect();
        game.WaitForThreads(() => connection.CurrentState != AsyncConnection.State.Connecting);
        var (user, token) = server.PartnerProof("ann");
        connection.StartAuthenticating(new GASAuthenticator(), new GASCredentials(user, token));
        game.WaitForThreads(() => connection.CurrentState == AsyncConnection.State.Authenticated);
        // The session is taken only in the Authenticated state, and the provider cannot serve
        // requests without it.
        session.Initialize(connection.Session!);
    }

    /// <summary>
    /// Puts each service into a scene object of its own, tagged with Finder.TAG so that other code
    /// can find it.
    /// </summary>
    private static T addService<T>()
        where T : Component, new() => new SceneObject(typeof(T).Name) { Tag = Finder.TAG }.AddComponent<T>();
}
