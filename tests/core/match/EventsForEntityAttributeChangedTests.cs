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
        var word = new AttributeDefinition<string>(987001);
        var attributes = new MutableAttributes();
        attributes.SetAttribute(word, "first");
        game.Build<Canvas>(
            """
            <Canvas/><SubscriptionProvider/><Text id='text'/>
            <EventsForEntityStringAttributeChanged attributeKey='987001' onAttributeChanged='@text.Value'/>
            """);
        game.Find<SubscriptionProvider>().Data = new DataComposition(new EntityComponent(new EntityID(Guid.NewGuid()), attributes));
        game.RunFrames(2);
        Assert.Equal("first", game.Find<Text>().Value);

        attributes.SetAttribute(word, "second");
        game.RunFrames(2);
        Assert.Equal("second", game.Find<Text>().Value);
    }
}
