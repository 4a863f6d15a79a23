/*
 * Binds two attributes of an entity to properties of a text by markup, and checks that the events
 * pass on both the value found at first and later changes.
 */
using vrk.testing;
using vrk.core.attributes;
using vrk.core.match;
using vrk.engine.drawing;
using vrk.engine.ui;

namespace vrk.core.tests.match;

public sealed class EventsForEntityAttributeChangedTests
{
    [Fact]
    public void Event_TellsTheValue_AndEachChange()
    {
        using var game = new HeadlessGame();
        // The numbers have to agree with the attributeKey values in the markup, which is how an
        // event component knows its attribute.
        var (word, number, attributes) = (new AttributeDefinition<string>(987001), new AttributeDefinition<int?>(987002), new MutableAttributes());
        attributes.SetAttribute(word, "first");
        attributes.SetAttribute(number, 2);
        game.Build<Canvas>(
            """
            <Canvas/><SubscriptionProvider/><Text id='text'/>
            <EventsForEntityStringAttributeChanged attributeKey='987001' onAttributeChanged='@text.Value'/>
            <EventsForEntityIntAttributeChanged attributeKey='987002' onAttributeChanged='@text.MaxLines'/>
            """);
        // The attributes were set before the entity was given to the provider, so the first values
        // arrive without any change.
        game.Find<SubscriptionProvider>().Data = new DataComposition(new EntityComponent(new EntityID(Guid.NewGuid()), attributes));
        game.RunFrames(2);
        Assert.Equal(("first", 2), (game.Find<Text>().Value, game.Find<Text>().MaxLines));

        attributes.SetAttribute(number, null);
        attributes.SetAttribute(word, "second");
        game.RunFrames(2);
        // An attribute set to null reaches the integer event as 0, so MaxLines goes from 2 to 0.
        Assert.Equal(("second", 0), (game.Find<Text>().Value, game.Find<Text>().MaxLines));
    }
}
