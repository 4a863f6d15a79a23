/*
 * Checks how preferences kept on the device move to the cloud, and that the player gets on even
 * when the server gives nothing. The constructor sets up the session and the services the provider
 * works with. Tests then request the data and send the feature list through switchOn, which the
 * provider waits for before it is initialized. Two further tests use the preferred decks and the
 * deck order directly.
 */
using vantrel.campaigns;
using vantrel.cards.archetypes;
using vantrel.content;
using vantrel.decks.model;
using vantrel.preferences;
using vrk.core.account;
using vrk.core.attributes;
using vrk.core.decks;
using vrk.core.decks.messages;
using vrk.core.switchboard;

namespace vantrel.tests.preferences;

public sealed class VtrCloudPrefsProviderTests : IDisposable
{
    /// <summary>
    /// Used for campaigns as well as decks, since both are identified by a GUID.
    /// </summary>
    private const string first = "11111111-2222-3333-4444-555555555555";
    private const string second = "aaaaaaaa-bbbb-cccc-dddd-eeeeeeeeeeee";

    private readonly HeadlessGame game = new(Repository.Content);
    private readonly SessionProvider session;
    private readonly CloudPrefsPreferredDecksByFlavor preferred;
    private readonly VtrCloudPrefsProvider cloud;

    public VtrCloudPrefsProviderTests()
    {
        session = game.AddService<SessionProvider>();
        game.AddService<AccountProvider>();
        game.AddService<TestPlayer>();
        game.AddService<FeatureSwitchboard>();
        game.AddService<ServerDataVersionProvider>();
        game.AddService<CloudPrefsDeckOrder>();
        preferred = game.AddService<CloudPrefsPreferredDecksByFlavor>();
        cloud = game.AddService<VtrCloudPrefsProvider>();
        game.RunFrame();
    }

    public void Dispose() => game.Dispose();

    /// <summary>Players must not wait for ever at the sign-in because of one bad text, or because pieces are missing.</summary>
    [Fact]
    public void WhatOlderVersionsKeptOnTheDevice_IsTakenOver_AsFarAsItMakesSense()
    {
        // Splits into four parts, of which the word and the empty one after the last separator
        // must be passed over without losing the two campaigns.
        Prefs.Instance.SeenCampaigns.Set($"{first}|rubbish|{second}|");

        cloud.Request();
        game.RunFrames(3);
        // The request alone is not enough; the provider goes on waiting until the features are
        // known.
        Assert.False(cloud.Initialized);
        switchOn();
        game.RunFrames(3);

        Assert.True(cloud.Initialized);
        Assert.Equal([new CampaignID(first), new CampaignID(second)], cloud.SeenCampaigns);
        // What was taken over exists only on the device so far, so it has to be marked as still to
        // be saved.
        Assert.True(cloud.SeenCampaigns.CloudDataIsDirty);
    }

    [Fact]
    public void ServerThatGivesNothing_DoesNotHoldThePlayerUp()
    {
        game.ExpectsErrors = true;
        var account = AccountProvider.Find().Account;
        account.UpdateWith([CoreAttributes.ClientStorageVersion.Factory(5)]);

        cloud.Request();
        // A second request while the first is waiting must not start another round of loading; the
        // five errors counted below are those of both together.
        cloud.Request();
        switchOn("cloudprefsfeature");
        game.RunUntil(() => cloud.Initialized);

        // Initialized says only that waiting is over, so code that needs the cloud's own data must
        // look at CloudPrefsReceived.
        Assert.False(cloud.CloudPrefsReceived);
        Assert.Equal(5, game.Log.Count(entry => entry.StartsWith("Error: failed to load cloud prefs: ")));
    }

    /// <summary>
    /// With the newer server the deck is preferred for the flavours in its own attributes;
    /// otherwise it goes to Ruvavo, whatever those attributes say.
    /// </summary>
    [Theory]
    [InlineData(false, "Ruvavo")]
    [InlineData(true, "Expedition, Throne")]
    public void OldestPreferredDeck_BelongsToTheFlavoursItIsMadeFor(bool isNewServer, string expected)
    {
        var deck = new SerializableDeck
        {
            DeckID = new DeckID(first),
            Attributes = new MutableAttributes([VantrelAttributes.DeckFormatFlavors.Factory(["Expedition", "Throne"])]).AsReadOnly,
        };
        game.AddService<Decks>().SetFactory(new VantrelDecks());
        game.RunFrame();
        // The deck must be known before the takeover, which needs its attributes to find the
        // flavours.
        session.DispatchOfflineMessage(new OnlineDecksFound { Decks = [deck] });
        Prefs.Instance.PreferredDeck.Set(first);
        switchOn(isNewServer ? "serverdataversion1_52" : "another");

        preferred.InitializeCloudDataFromLegacyData();

        Assert.All(expected.Split(", "), flavor => Assert.Equal(deck.DeckID, preferred.GetDeckByFlavor(flavor)));
        // On the newer server nothing may be left under Ruvavo, which the check above would not
        // notice.
        Assert.Equal(!isNewServer, preferred.GetDeckByFlavor("Ruvavo") is not null);
        Assert.True(preferred.CloudDataIsDirty);
    }

    [Fact]
    public void OrderOfDecks_SurvivesItsText()
    {
        var order = Finder.FindOrThrow<CloudPrefsDeckOrder>();
        // Without an order the text is the JSON null, not an empty string.
        Assert.Equal("null", order.SerializeCloudData());
        order.SetLocalData(
            [new DeckComponent(new SerializableDeck { DeckID = new DeckID(second) }), new DeckComponent(new SerializableDeck { DeckID = new DeckID(first) })]);
        var text = order.SerializeCloudData();
        // The order is a JSON string with a comma after each ID, the last included, so reading has
        // to cope with an empty last part.
        Assert.Equal($"\"{second},{first},\"", text);

        // Clears the order first, so that the IDs compared at the end can come only from the text.
        order.DeserializeCloudData("null");
        Assert.Empty(order.DeckIDs);
        order.DeserializeCloudData(text);

        Assert.Equal([new DeckID(second), new DeckID(first)], order.DeckIDs);
    }

    /// <summary>
    /// Called without names it still sends a list, an empty one, and that is enough to end the wait
    /// for the features.
    /// </summary>
    private void switchOn(params string[] features) =>
        session.DispatchOfflineMessage(new AllFeatureStatuses_v2 { Open = Array.ConvertAll(features, name => new Feature { FeatureName = name }) });
}
