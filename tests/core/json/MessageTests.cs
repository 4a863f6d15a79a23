/*
 * Checks the envelope in which network messages travel: an object with the name of the class first
 * and its content under "value" second. JSON writes a message into it and, when reading, makes the
 * class again from the name. An object that is not a whole envelope is read as a plain dictionary
 * when no type is asked for, and is skipped with a warning when a list of messages is expected.
 * Greeting is declared here and is found by its class name in the same way as EntityMoved.
 */
using vrk.core.match;
using vrk.core.match.messages;
using vrk.core.startup;
using vrk.testing;

namespace vrk.core.tests.json;

public sealed class MessageTests
{
    private const string id = "0a1b2c3d-4e5f-6071-8293-a4b5c6d7e8f9";

    [Fact]
    public void Message_TravelsInAnEnvelope()
    {
        var moved = new EntityMoved { EntityID = new EntityID(id), PositionInParent = -1 };

        var text = JSON.ToJSON(moved);
        var read = Assert.IsType<EntityMoved>(JSON.Deserialize(text));

        // The destination was not set and is left out, whereas animDuration is written with its 0.
        Assert.Equal($$$"""{"name":"EntityMoved","value":{"entityID":"{{{id}}}","positionInParent":-1,"animDuration":0}}""", text);
        Assert.Equal((moved.EntityID, null, -1), (read.EntityID, read.DestinationID, read.PositionInParent));
    }

    /// <summary>
    /// Name and value must come first and in this order. Even a name spelled with an escape, though
    /// it means the same text, leaves a dictionary. Further members after the value do no harm, and
    /// an envelope whose value is null gives null.
    /// </summary>
    [Theory]
    [InlineData("""{"name": "EntityMoved", "value": null}""", null)]
    [InlineData("""{"name": "EntityMoved", "value": {}, "more": [{}]}""", "EntityMoved")]
    [InlineData("""{"name": "Entity\u004doved", "value": {}}""", "{name, value}")]
    [InlineData("""{"value": {}, "name": "EntityMoved"}""", "{value, name}")]
    [InlineData("""{"name": "EntityMoved", "x": 1}""", "{name, x}")]
    [InlineData("""{"name": "EntityMoved"}""", "{name}")]
    [InlineData("""{"name": "NoSuchMessage", "value": {}}""", "{name, value}")]
    [InlineData("""{"name": null, "value": {}}""", "{name, value}")]
    [InlineData("{}", "{}")]
    [InlineData("null", null)]
    [InlineData("  ", null)]
    public void OnlyAWholeEnvelope_IsAMessage(string text, string? expected) => Assert.Equal(expected, describe(JSON.Deserialize(text)));

    [Fact]
    public void MessageOfAnotherClass_IsReadAsWhatIsExpected()
    {
        // Pet is no message, so the envelope has no meaning here: "name" fills its property, and
        // "value" is skipped along with the "Rex" inside it.
        var pet = JSON.Deserialize<Pet>("""{"name": "EntityMoved", "value": {"name": "Rex"}, "age": 3}""")!;

        Assert.Equal(("EntityMoved", 3), (pet.Name, pet.Age));
    }

    [Fact]
    public void UnknownMessage_DoesNotCostThoseAroundIt()
    {
        using var game = new HeadlessGame();

        var bundle = JSON.Deserialize<NetworkMessageEvent[]>(
            """[{"name": "NoSuchMessage", "value": {"a": [1]}}, {"name": "Greeting", "value": {"text": "hi"}}]""")!;

        // The unknown message leaves no null in its place. Its nested value has to be skipped
        // whole, or the Greeting after it could not be read.
        Assert.Equal("hi", ((Greeting)Assert.Single(bundle)).Text);
        Assert.Equal(["Warning: Skipped an object that names no known NetworkMessageEvent."], game.Log);
    }

    [Fact]
    public void TwoMessagesWithOneName_AreRefused()
    {
        // Initializing a second time is allowed and registers nothing twice. Registering Greeting
        // by hand afterwards meets the name that is already taken.
        ReflectionTypeInitializer.Initialize();
        ReflectionTypeInitializer.Initialize();
        var failure = Assert.Throws<InvalidOperationException>(() => VrkModelAnalyzer.RegisterJSONMessage(typeof(Greeting)));

        Assert.Equal("Duplicate message class for name = Greeting", failure.Message);
    }

    [Fact]
    public void TwoThreads_ReadAtOnce()
    {
        var text = $$$"""[{"name":"EntityMoved","value":{"entityID":"{{{id}}}"}},{"name":"Greeting","value":{"sizes":{"L":1},"text":"hi"}}]""";
        // Each thread writes only to its own row, so the array needs no lock.
        var results = new string[2, 200];

        // ToList makes the two threads once, so that Start and Join below act on the same ones.
        var threads = Enumerable.Range(0, 2).Select(thread => new Thread(() =>
        {
            for (var i = 0; i < 200; i++)
            {
                results[thread, i] = JSON.ToJSON(JSON.Deserialize<NetworkMessageEvent[]>(text));
            }
        })).ToList();
        threads.ForEach(thread => thread.Start());
        threads.ForEach(thread => thread.Join());

        // Read on one thread after both have finished, as the measure for all 400 results.
        var expected = JSON.ToJSON(JSON.Deserialize(text));
        Assert.All(results.Cast<string>(), result => Assert.Equal(expected, result));
    }

    /// <summary>
    /// Gives the keys of a dictionary in braces, such as "{name, value}", the class name of
    /// anything else, and null for null.
    /// </summary>
    private static string? describe(object? read) =>
        read is Dictionary<string, object?> map ? $"{{{string.Join(", ", map.Keys)}}}" : read?.GetType().Name;

    public sealed class Greeting : NetworkMessageEvent
    {
        [JsonName("text")]
        public string? Text { get; set; }

        [JsonName("sizes")]
        public Dictionary<string, int>? Sizes { get; set; }
    }

    private sealed class Pet
    {
        [JsonName("name")]
        public string? Name { get; set; }

        [JsonName("age")]
        public int Age { get; set; }
    }
}
