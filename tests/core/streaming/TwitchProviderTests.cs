/*
 * Checks when the provider sends a snapshot of the game to the stream and what is in it. The
 * provider collects the registered items, waits for the delay its config names, and asks the
 * config for a command that transmits the snapshot. The config here only writes the JSON text into
 * a list, which the test reads after running enough frames.
 */
using vrk.core.decks.tracker;
using vrk.core.streaming;
using vrk.testing;

namespace vrk.core.tests.streaming;

public sealed class TwitchProviderTests
{
    [Fact]
    public void ChangesWithinAMoment_AreOneSnapshot_AndTheEndIsToldToo()
    {
        using var game = new HeadlessGame();
        game.AddService<CommandExecutor>();
        game.AddService<FakeSession>().Connect();
        var provider = game.AddService<TwitchProvider>();
        var config = new Config();
        provider.SetConfig(config);
        // What is sent at the start isn't part of the test, so it gets time to go out and is then
        // cleared away.
        game.RunFrames(60);
        config.Sent.Clear();

        provider.RegisterHandItem(new Card(2));
        game.RunFrames(12);
        // This card comes before the delay of 0.75 after the first one is over, so both share one
        // message. Card 2 was registered first but is listed last, because the items are sorted by
        // CompareTo.
        provider.RegisterHandItem(new Card(1));
        game.RunFrames(90);
        Assert.Equal(
            [
                """{"messageNumber":1,"twitchId":"luna","streamDelay":5,"timestamp":0,"additionalData":{"gameName":"Sorvane"},"playmatItems":[],"handItems":["card 1","card 2"]}""",
            ],
            config.Sent);

        // Without a new change nothing more is sent, however many frames pass.
        game.RunFrames(90);
        Assert.Single(config.Sent);
        // The end of the broadcast is a change of its own: a second message goes out with an empty
        // hand, though both cards are still registered.
        config.CurrentlyBroadcasting = false;
        game.RunFrames(3);
        Assert.Contains("\"handItems\":[]", config.Sent[^1]);
        Assert.Contains("\"messageNumber\":2", config.Sent[^1]);
    }

    private sealed class Card(int place) : ITwitchDataCollector
    {
        /// <summary>
        /// The version stays the same, so a card counts as new by being registered and not by
        /// changing later.
        /// </summary>
        public ulong Version => 1;

        public object GetData() => $"card {place}";

        public int CompareTo(ITwitchDataCollector? other) => other is Card card ? place.CompareTo(card.Place) : 0;

        private int Place => place;
    }

    private sealed class Config : ITwitchProviderConfig
    {
        public List<string> Sent { get; } = [];

        public string? TwitchID => "luna";

        public string? TwitchUsername => "Luna";

        public bool SyncedWithTwitch => true;

        public bool BroadcastingEnabled { get; set; } = true;

        public bool CurrentlyBroadcasting { get; set; } = true;

        public int ClientStreamDelay { get; set; } = 5;

        public DeckDisplayMode DeckDisplayMode { get; set; }

        public float DelayAfterDirty => 0.75f;

        public IReadOnlyDictionary<string, string> AdditionalHeaderData { get; } = new Dictionary<string, string> { ["gameName"] = "Sorvane" };

        public string TwitchServiceEndpoint => "";

        public bool DebugEnabled => false;

        public IReadOnlyDictionary<string, TwitchPileDefinition> PileNameConversions { get; } = new Dictionary<string, TwitchPileDefinition>();

        public void SetDeckDisplayModeOverride(DeckDisplayMode? mode)
        {
        }

        public Command GetTransmissionCommand(object snapshot)
        {
            // The text is made at once and not when the command runs, so the list shows the
            // snapshot as it was handed over.
            var text = JSON.ToJSON(snapshot);
            return new AtomicAction(() => Sent.Add(text));
        }

        public void LinkWithTwitch()
        {
        }

        public bool IsFeatureAvailable(string feature) => true;

        public DeckDisplayMode GetDisplayModeForPile(string pile) => DeckDisplayMode.Fallback;
    }
}
