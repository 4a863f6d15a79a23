/*
 * Checks which tags PrefabContext gathers for a card, for a move and for a special match. The
 * constructor begins a match in a headless game and fills it with bare entities for the playmat,
 * the first player and their hand, and the tests then hang cards on that hand. All tests go
 * through these shared fields, and xUnit makes a new instance for each test case, so no card is
 * left over from another.
 */
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.prefabs;
using vantrel.match.state;
using vantrel.prefabs;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.match.tests.prefabs;

public sealed class MatchContextTests : IDisposable
{
    private readonly HeadlessGame game = new(Repository.Content);
    private readonly AnimationMatchData match;
    private readonly EntityComponent hand = make();
    private readonly EntityComponent player = make();

    public MatchContextTests()
    {
        match = game.AddService<AnimationMatchData>();
        var entities = match.Begin();
        (entities.Playmat, entities.Player1.Player, entities.Player1.Hand) = (make(), player, hand);
    }

    public void Dispose() => game.Dispose();

    [Fact]
    public void Card_IsDescribedByWhatItIsAndWhereItLies()
    {
        var spell = add(hand, CardTypes.Spell, cost: 8, Colors.Fire, Colors.Time);
        // The parent is the spell and not the hand, so the unit is tagged IsAttachment and gets no
        // tag for the hand.
        var unit = add(spell, CardTypes.Unit, cost: 7, Colors.Fire);

        Assert.Equal("BottomOfPile Expensive InPlayer1Hand MultiRune NonTargeted Player1 Spell", describe(spell));
        Assert.Equal("Fire IsAttachment Player1 Unit", describe(unit));
        Assert.Equal("", describe(hand));

        // Appended behind the spell, which is then no longer the last child and loses
        // BottomOfPile.
        add(hand, CardTypes.Spell, cost: 1);
        Assert.DoesNotContain("BottomOfPile", describe(spell), StringComparison.Ordinal);
    }

    /// <summary>
    /// The move is given 3 as its last argument: position 0 is the top, 1 the middle, and both 3
    /// and -1 count as the bottom.
    /// </summary>
    [Theory]
    [InlineData(0, "ToTop")]
    [InlineData(1, "ToMiddle")]
    [InlineData(3, "ToBottom")]
    [InlineData(-1, "ToBottom")]
    public void Movement_IsDescribedByItsEnds(int position, string end) =>
        Assert.Equal(
            ["MoveToPlayer1Hand", "MoveFromUnknown", end],
            new PrefabContext([]).WithMoveContext(make(), hand, match.Entities!, position, 3).Tags);

    /// <summary>Special matches have templates of their own for anything.</summary>
    [Fact]
    public void SpecialMatch_IsPartOfEverySituation()
    {
        var playmat = new MutableAttributes();
        playmat.SetAttribute(VantrelAttributes.SpecialGameDescription, "Storm");
        match.Entities!.Playmat = new EntityComponent(new EntityID(Guid.NewGuid()), playmat);
        Assert.Equal(["Night", "Storm"], new PrefabContext(["Night"]).Tags);
    }

    private static EntityComponent make() => new DataComposition(1).Add(new EntityComponent(new EntityID(Guid.NewGuid()), new MutableAttributes()));

    private EntityComponent add(EntityComponent parent, CardTypes type, int cost, params Colors[] colors)
    {
        var attributes = new MutableAttributes();
        attributes.SetAttribute(VantrelAttributes.CardType, type);
        attributes.SetAttribute(VantrelAttributes.Cost, cost);
        attributes.SetAttribute(VantrelAttributes.ColorList, colors);
        attributes.SetAttribute(VantrelAttributes.ControllingPlayer, player.EntityID);
        var card = new EntityComponent(new EntityID(Guid.NewGuid()), attributes) { Parent = parent };
        EntityData.Compose(card, match.Entities!.Player1, match.Entities.Player2);
        EntityData.AddCard(card);
        // The order of these calls is the order in the hand, on which BottomOfPile depends.
        parent.Children.Add(card);
        return card;
    }

    /// <summary>
    /// Sorted, so that the expected strings don't depend on the order in which tags are gathered.
    /// </summary>
    private string describe(EntityComponent entity) =>
        string.Join(' ', new PrefabContext([]).WithCardContext(entity, match).Tags.Order(StringComparer.Ordinal));
}
