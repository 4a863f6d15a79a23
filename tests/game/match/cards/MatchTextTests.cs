/*
 * Parses conditional text for a card that the match on the screen and the actual match place
 * differently. Both matches are put together by hand from bare entities, with no scene. The parser
 * gets both and the source of the attributes, and the letters left over tell which conditions
 * held.
 */
using vantrel.cards.archetypes;
using vantrel.match.cards;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.ui.text;

namespace vantrel.match.tests.cards;

public sealed class MatchTextTests : IDisposable
{
    private readonly HeadlessGame game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void Text_KnowsWhereItsCardIs()
    {
        var match = game.AddService<AnimationMatchData>();
        var (shown, actual) = (match.Begin(), new VantrelEntities());

        var player = make();
        var card = make();
        player.attributes.SetAttribute(VantrelAttributes.TributeActive, true);
        card.attributes.SetAttribute(VantrelAttributes.ControllingPlayer, player.entity.EntityID);
        EntityData.Compose(card.entity, shown.Player1, shown.Player2);
        actual.All.Add(player.entity.EntityID, player.entity);

        // Still in the deck on the screen, but in truth in the hand.
        shown.All.Add(card.entity.EntityID, card.entity);
        card.entity.Parent = shown.Player2.Deck = make().entity;
        // This is another entity with the same ID and no attributes. The two matches can thus
        // disagree about the card's parent.
        actual.All.Add(card.entity.EntityID, new EntityComponent(card.entity.EntityID, new()) { Parent = actual.Player2.Hand = make().entity });

        const string text = "[if: Player2Hand, a][if: Player2Deck, b][if: Player1Hand, c][if: Stack, d][if: OwnerHasTributeActive, e]";
        // The hand is found in the actual match (a), the deck in the shown one (b) and the tribute
        // at the controlling player (e). Player1Hand and Stack hold in neither.
        Assert.Equal("abe", parse(card.entity));
        // A source that is no card of a match keeps each of the parts.
        Assert.Equal("abcde", parse(new ReadOnlyAttributes()));

        string parse(IHasAttributes source) => DynamicTextParser.ParseText(text, token =>
            VantrelDynamicTextParser.ParseTokenToEntityValue(token, null, VantrelAttributes.Definitions, match, actual, [source]));
    }

    private static (EntityComponent entity, MutableAttributes attributes) make()
    {
        var attributes = new MutableAttributes();
        return (new EntityComponent(new EntityID(Guid.NewGuid()), attributes), attributes);
    }
}
