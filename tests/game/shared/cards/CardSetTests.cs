/*
 * Runs the signed-in game on the cards it ships with and looks for data that would get lost
 * silently: attributes that cannot be parsed, sounds that are not found, texts that overflow.
 * Every test starts its own SignedInGame, and all but the attribute test read the loaded cards
 * from Archetypes. The attribute test asks the session for the raw list instead, which keep stores
 * in sent. Where reading may fail quietly, the number of log entries before and after is compared
 * too.
 */
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.sound;
using vrk.core.archetypes;
using vrk.core.archetypes.messages;
using vrk.core.data;
using vrk.core.protobuf;
using vrk.engine.drawing;
using vrk.engine.sound;
using vrk.protocol.collection;

namespace vantrel.tests.cards;

/// <summary>The shipped cards suit the game: what it cannot read would be missing without a sign.</summary>
public sealed class CardSetTests
{
    /// <summary>
    /// Stays null until keep has run, which is what the attribute test waits for.
    /// </summary>
    private AllArchetypesFound? sent;

    /// <summary>
    /// Every entry is one run of EveryCard_CanBeRead, with a game started in that language.
    /// </summary>
    public static TheoryData<string> Languages => ["en-US", "fr-FR", "it-IT", "de-DE", "es-ES", "pt-BR", "zh-CN", "el-GR", "tr-TR", "ru-RU"];

    [Fact]
    public void EveryAttribute_FitsItsDefinition()
    {
        using var game = new SignedInGame();
        // The listener is added before the request is written, so the answer cannot come too early
        // for it.
        SessionProvider.Find().AddListener<ProtoAllArchetypesFound>(keep);
        SessionProvider.Find().Write(new GetProtobufAllArchetypesList());
        game.WaitForThreads(() => sent is not null);
        // Counted after the list has arrived, so that entries from the start of the game don't
        // matter and one written while parsing does.
        var logged = game.Log.Count;

        Assert.NotEmpty(sent!.archetypes);
        // An attribute that ProtobufAttributes drops is missing on the right side. Both sides are
        // sorted, as the order of the names is not what is tested.
        Assert.All(sent.archetypes, archetype => Assert.Equal(
            archetype.attributes.Select(attribute => attribute.name).Order(),
            new ProtobufAttributes(archetype.attributes).Select(attribute => attribute.Name).Order()));
        Assert.Equal(logged, game.Log.Count);
    }

    /// <summary>Outside a match no amount differs from the printed one.</summary>
    [Fact]
    public void Rules_SayThePrintedAmounts()
    {
        using var game = new SignedInGame();
        var rules = Archetypes.Find().All.Values.Select(static card => card.TryGetOne<CardTextLookup>()?.DisplayText).ToArray();

        Assert.Contains("Deal 2 damage to any target.", rules);
        // The space at the end belongs to the text; Contains compares whole entries and would fail
        // without it.
        Assert.Contains("Draw a card for each unit of yours. ", rules);
    }

    [Fact]
    public void EveryCard_HasSoundsThatTheGameKnows()
    {
        using var game = new SignedInGame();
        var cards = Archetypes.Find().All.Values.Where(static card => card.GetAttribute(VantrelAttributes.CardNumber).Value is not null).ToArray();
        // A card may lack some of its five sounds, so empty names are left out here. The set has
        // each name looked up once, however many cards share it.
        var names = cards.SelectMany(static card => soundsOf(card.GetAttribute(VantrelAttributes.CoreSoundFX).Value!)).Where(
            static name => !string.IsNullOrEmpty(name)).ToHashSet();

        // The sound of coming into play is the one that no numbered card may lack.
        Assert.All(cards, static card => Assert.NotEmpty(card.GetAttribute(VantrelAttributes.CoreSoundFX).Value!.ComeIntoPlay!));
        Assert.All(names, static name => Assert.NotNull(SoundController.Current!.FindItem(name!)));
        // Names must hold at least these five; further ones are fine.
        Assert.Superset(new HashSet<string?> { "spell/fire", "spell/shadow", "match/hit-light", "match/hit-heavy", "match/death" }, names);
    }

    /// <summary>Whatever the language, all that is printed on a card is well-formed and has room there.</summary>
    [Theory]
    [MemberData(nameof(Languages))]
    public void EveryCard_CanBeRead(string language)
    {
        using var game = new SignedInGame(language: language);
        var canvas = game.Add<Canvas>().Transform;
        var faces = new[] { "cards/Card", "cards/SmallCard" }.Select(name => game.Load<SubscriptionProvider>(name).Copy(canvas)).ToList();
        game.RunFrame();
        // Collected once, after a frame has run, and used for all cards: the two faces stay and
        // just get other data.
        var pieces = game.All<Text>("Face");
        var (faults, logged) = (new List<string>(), game.Log.Count);

        foreach (var card in Archetypes.Find().All.Values.Where(static card => card.Has<CardTypeData>()))
        {
            // No frame runs between this and the measuring, so the faces must have taken over the
            // card when the assignment returns.
            faces.ForEach(face => face.Data = card);
            faults.AddRange(pieces.Where(static piece => piece.ActiveAndEnabled && piece.Value.Length > 0 && !fits(piece))
                .Select(piece => $"{card.GetOne<NameData>().Name}: {piece.Value}"));
        }

        // Faults are gathered first and reported together, one line for each text, so that one run
        // names every card concerned.
        Assert.True(faults.Count == 0, string.Join('\n', faults));
        Assert.Equal(logged, game.Log.Count);
    }

    private static string?[] soundsOf(SoundFXValues card) => [card.ComeIntoPlay, card.OnDraw, card.OnAttack, card.OnHit, card.OnDeath];

    /// <summary>
    /// An area 100 wide takes words up to just under 101. An opening bracket that is still in the
    /// shown text counts as a fault as well, even if the text fits.
    /// </summary>
    private static bool fits(Text piece)
    {
        // A text that just fits may be longer by a rounding.
        var (words, room) = (piece.Lay(), piece.Area.Size + Vector2.One);
        return !words.IsCut && words.Bounds.Width < room.X && words.Bounds.Height < room.Y && !piece.Value.Contains('[');
    }

    private void keep(ProtoAllArchetypesFound message) => sent = message.RawMsg;
}
