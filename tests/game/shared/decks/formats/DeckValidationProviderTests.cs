/*
 * Follows DeckValidationProvider through two sessions with a fake server. The constructor sets up
 * the services and requests the formats once. After that each session connects, receives its
 * answers in a fixed order and is disconnected again. The server names only the Expedition format,
 * so validators found for other formats must come from the game itself. One set filter and two
 * cards, one inside the set and one outside, show that the server's format does limit the cards.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.collection;
using vantrel.collection.messages;
using vantrel.content;
using vantrel.decks.formats;
using vantrel.decks.formats.messages;
using vantrel.decks.model;
using vantrel.matchmaking;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.decks;
using vrk.core.ids;
using vrk.core.switchboard;

namespace vantrel.tests.decks.formats;

public sealed class DeckValidationProviderTests : IDisposable
{
    /// <summary>
    /// Stands in the format's filter as well as in the list of sets, and it is this ID that leads
    /// from the format to set number 1.
    /// </summary>
    private static readonly WrappedID firstSet = new(new Guid(1, 0, 0, new byte[8]));

    private readonly HeadlessGame game = new();
    private readonly FakeSession session;
    private readonly DeckValidationProvider formats;
    private readonly ArchetypeComponent inSet;
    private readonly ArchetypeComponent inOtherSet;

    public DeckValidationProviderTests()
    {
        session = game.AddService<FakeSession>();
        game.AddService<FeatureSwitchboard>().Request();
        game.AddService<ServerDataVersionProvider>();
        game.AddService<SetFiltersProvider>().Request();
        game.AddService<ArchetypeFamilyUtil>();
        var cards = game.AddService<KnownCards>();
        inSet = cards.Add(VantrelAttributes.CardType.Factory(CardTypes.Unit), VantrelAttributes.SetNumber.Factory(1));
        inOtherSet = cards.Add(VantrelAttributes.CardType.Factory(CardTypes.Unit), VantrelAttributes.SetNumber.Factory(2));
        // Connect is called through the interface, and before the request, so that the collection
        // has a session to ask.
        IConnectedService collection = game.AddService<Collection>();
        collection.Connect(session);
        Collection.Find().Request();
        formats = game.AddService<DeckValidationProvider>();
        game.RunFrame();
        formats.Request();
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void FormatsWithoutAnAnswer_KeepTheGamesOwnRules_AlsoLaterAndInTheNextSession()
    {
        // The second round shows that a disconnect leaves the provider able to start again,
        // without another call to Request.
        for (var i = 0; i < 2; i++)
        {
            session.Connect();
            answer();
            Assert.True(formats.Initialized);
            requireFormats();

            // A later answer that again names one format must not drop the rules of the others.
            session.Receive(expeditionOnly());
            requireFormats();

            var data = new DeckFormatData("Expedition", GameModes.Casual, deckFormatID: null, allowFormatChange: true);
            // The format follows from flavor and game mode, by the choices sent in answer:
            // Expedition is the default format in Casual and the Expedition format in Ranked. No
            // choice was sent for Ruvavo, so changing the flavor leaves null.
            Assert.Equal(DeckConstants.Default.DeckFormatID, data.DeckFormatID);
            data.GameMode = GameModes.Ranked;
            Assert.Equal(PregameDeckFormatUtil.ExpeditionDeckFormatID, data.DeckFormatID);
            data.DeckFlavor = "Ruvavo";
            Assert.Null(data.DeckFormatID);
            // The "is var" pattern matches whatever comes back, even null. It is there to give the
            // result a name within the expression.
            Assert.Equal(
                ("Expedition", 2), formats.GetDeckSelectFlavorInfo("Expedition") is var info ? (info.FlavorName, info.MaxDeckListCountForFlavor) : default);

            session.Disconnect();
            game.RunFrame();
            // Nothing of the session may be left after a disconnect, not even the validators for
            // the game's own formats.
            Assert.Equal((false, 0, null), (formats.Initialized, formats.Validators.Count, formats.GetGameModeFormatInfo("Casual")));
            Assert.False(formats.TryGetInProgressValidator(DeckConstants.Default.DeckFormatID, out _));
        }
    }

    private static SimpleAllDeckFormatsFoundV2 expeditionOnly() =>
        new() { FormatValidations = { [PregameDeckFormatUtil.ExpeditionDeckFormatID] = new FormatValidation { Filters = [firstSet] } } };

    /// <summary>
    /// Default, Draft and HeroLeague are missing from the server's answer and must still have
    /// validators. Unfinished Expedition decks share the validator object of the default format,
    /// whereas HeroLeague has a different one.
    /// </summary>
    private void requireFormats()
    {
        Assert.True(formats.TryGetValidator(DeckConstants.Default.DeckFormatID, out _));
        Assert.True(formats.TryGetValidator(DeckConstants.Draft.DeckFormatID, out _));
        Assert.True(formats.TryGetInProgressValidator(DeckConstants.Draft.DeckFormatID, out _));
        Assert.True(formats.TryGetInProgressValidator(DeckConstants.Default.DeckFormatID, out var constructed));
        Assert.Same(constructed, formats.GetInProgressValidator(PregameDeckFormatUtil.ExpeditionDeckFormatID));
        Assert.NotSame(constructed, formats.GetInProgressValidator(DeckConstants.HeroLeague.DeckFormatID));
        var allowed = formats.GetAllowedCards(PregameDeckFormatUtil.ExpeditionDeckFormatID)!;
        // The filter holds the first set, so the card with set number 1 is allowed and the one
        // with number 2 is not.
        Assert.Equal((true, false), (allowed.ValidateArchetype(inSet), allowed.ValidateArchetype(inOtherSet)));
    }

    /// <summary>The formats come before anybody asks for them.</summary>
    private void answer()
    {
        session.Receive(expeditionOnly());
        session.Receive(new AllFeatureStatuses_v2 { Open = [new Feature { FeatureName = "serverdataversion1_52" }] });
        session.Receive(new AllSetFiltersList { Sets = [new Set { ID = firstSet, SetNumbers = [1] }] });
        session.Receive(new CollectionCountFound());
        game.RunFrame();
        // The provider has asked for the formats by now, but it is not ready until the choices for
        // each game mode and the flavor infos below have arrived too.
        Assert.Contains(session.Written, static message => message is GetAllDeckFormatsList);
        Assert.False(formats.Initialized);
        session.Receive(new GameModeFormats
        {
            FormatsForGameMode =
            {
                ["Casual"] = [choice("Expedition", DeckConstants.Default.DeckFormatID)],
                ["Ranked"] = [choice("Expedition", PregameDeckFormatUtil.ExpeditionDeckFormatID)],
            },
        });
        session.Receive(new DeckSelectFlavorInfos { Infos = { ["Expedition"] = new DeckSelectFlavorInfo { MaxDeckListCount = 2 } } });
        // The provider is checked after this frame, once both remaining answers have been
        // received.
        game.RunFrame();

        static QueueFlavorAndFormat choice(string flavor, DeckFormatID format) =>
            new() { QueueName = QueueName.VantrelOneVsOne, DeckSelectFlavor = flavor, DeckFormat = format };
    }
}
