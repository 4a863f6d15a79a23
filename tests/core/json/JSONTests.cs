/*
 * Checks how JSON turns text into typed values and back: conversions between kinds, named
 * properties, enums, and what happens to text that is wrong. Text that does not fit the type
 * throws, while malformed text is logged and gives null, throws or gives false, depending on the
 * method called. Tests that look at the log make a HeadlessGame first, whose Log collects the
 * messages. Several cases carry a marker such as "secret" or "hunter2" to show that errors do not
 * repeat the content they failed on.
 */
using vrk.core.ids;
using vrk.testing;

namespace vrk.core.tests.json;

public sealed class JSONTests
{
    /// <summary>
    /// In lower case, because the table reads it in upper case as a key and expects it to be
    /// written like this.
    /// </summary>
    private const string id = "0a1b2c3d-4e5f-6071-8293-a4b5c6d7e8f9";

    /// <summary>
    /// No member is -1, so the -1 that an unknown name turns into cannot be taken for a real size.
    /// </summary>
    public enum Size
    {
        Small = 1,
        Large = 2,
    }

    /// <summary>What is read, as which type, and what it is when it is written again.</summary>
    public static TheoryData<string, Type, string> Values => new()
    {
        { "[1, 2.0, \"3\", null]", typeof(int[]), "[1,2,3,0]" },
        { "[1, null]", typeof(List<int?>), "[1,null]" },
        { "[0.1, 1e3]", typeof(IReadOnlyList<float>), "[0.1,1000]" },
        { "[2, 1, 2]", typeof(HashSet<int>), "[2,1]" },
        { "[\"é\\\"\\n\", 5, true]", typeof(string[]), "[\"é\\\"\\n\",\"5\",\"true\"]" },
        { "[true, \"False\"]", typeof(bool[]), "[true,false]" },
        { "[\"Large\", 1]", typeof(Size[]), "[\"Large\",\"Small\"]" },
        { "{\"Large\": 1, \"Small\": 2}", typeof(Dictionary<Size, int>), "{\"Large\":1,\"Small\":2}" },
        { "{\"-5\": {\"a\": null}}", typeof(IDictionary<int, Dictionary<string, string>>), "{\"-5\":{\"a\":null}}" },
        { $"{{\"{id.ToUpperInvariant()}\": \"{id}\"}}", typeof(Dictionary<WrappedID, WrappedID>), $"{{\"{id}\":\"{id}\"}}" },
        { "[5, 5000000000, 0.5, {\"a\": [true, null]}]", typeof(object), "[5,5000000000,0.5,{\"a\":[true,null]}]" },
        { "[1, 0.5, 0, 1]", typeof(Color), "[1,0.5,0,1]" },
        { "[\"a\", 1]", typeof(Tuple<string, int>), "[\"a\",1]" },
        { "[[\"a\", 1], [\"b\", 2]]", typeof(Dictionary<string, int>), "{\"a\":1,\"b\":2}" },
        { "[]", typeof(Dictionary<string, int>), "{}" },
        { "\"1970-01-01T00:00:01Z\"", typeof(DateTime), "1000" },
        { "2500", typeof(ZarnTime?), "2500" },
        { "null", typeof(Color?), "null" },
    };

    /// <summary>
    /// Comparing the text written again covers both directions at once. For example, [1, 2.0, "3",
    /// null] as int[] gives [1,2,3,0]: a whole decimal and a numeric text convert, and null becomes
    /// the default. As List&lt;int?&gt; the null is kept. A date is written in milliseconds since
    /// 1970, so one second past gives 1000.
    /// </summary>
    [Theory]
    [MemberData(nameof(Values), DisableDiscoveryEnumeration = true)]
    public void Value_IsReadAndWritten(string text, Type type, string written) =>
        Assert.Equal(written, JSON.ToJSON(JSON.Deserialize(text, type)));

    /// <summary>
    /// 5000000000 is above the largest int, 2147483647, so it becomes a long, and a fraction
    /// becomes a double.
    /// </summary>
    [Fact]
    public void PlainNumber_IsOfTheSmallestTypeThatHoldsIt() =>
        Assert.Equal([5, 5000000000, 0.5], Assert.IsType<object?[]>(JSON.Deserialize("[5, 5000000000, 0.5]")));

    /// <summary>
    /// The rows cover a fraction and an overflow for int, text where a number belongs, an object in
    /// place of an array and the reverse, and three elements where a pair is expected.
    /// </summary>
    [Theory]
    [InlineData("1.5", typeof(int))]
    [InlineData("5000000000", typeof(int?))]
    [InlineData("\"secret\"", typeof(long))]
    [InlineData("{}", typeof(int[]))]
    [InlineData("[{}]", typeof(string[]))]
    [InlineData("[1]", typeof(Box))]
    [InlineData("5", typeof(Box))]
    [InlineData("[\"k\", 1, 2]", typeof(Tuple<string, int>))]
    [InlineData("[[\"k\", 1, 2]]", typeof(Dictionary<string, int>))]
    [InlineData("{\"secret\": 1}", typeof(Dictionary<int, int>))]
    public void WrongType_IsAnErrorThatTellsNoValue(string text, Type type)
    {
        var failure = Assert.Throws<VrkModelAnalysisException>(() => JSON.Deserialize(text, type));

        Assert.StartsWith("Failed to analyze ", failure.Message);
        // ToString also includes inner exceptions, so a value quoted deeper down would be found
        // too.
        Assert.DoesNotContain("secret", failure.ToString());
    }

    [Fact]
    public void OnlyNamedProperties_Travel()
    {
        // The unknown "other" is skipped with all it contains, and "Local" has no JsonName and
        // stays 0. Null for count and label leaves the defaults 7 and "none" in place.
        var box = JSON.Deserialize<Box>("""{"other": {"a": [1]}, "inner": {"label": "b"}, "Local": 5, "count": null, "label": null}""")!;

        Assert.Equal(("none", 7, 0, "b"), (box.Label, box.Count, box.Local, box.Inner!.Label));
        // Inner of the inner box is null and is left out, while the count of 7 is written although
        // it is the default.
        Assert.Equal("""{"label":"none","count":7,"inner":{"label":"b","count":7}}""", JSON.ToJSON(box));
    }

    [Fact]
    public void MalformedText_IsLoggedWithoutItsContent()
    {
        using var game = new HeadlessGame();
        // An unquoted value, a fault on the second line, a text without an end, and nesting so
        // deep that reading stops at bracket 257 instead of following it down.
        string[] texts = ["{\"token\": hunter2}", "{\n\"token\": \"hunter2\", trap}", "\"hunter2", new string('[', 100_000)];

        Assert.All(texts, text => Assert.Null(JSON.Deserialize(text)));

        Assert.Equal(
            [
                "Error: Failed to deserialize: 18 bytes. Line: 1, Column: 11",
                "Error: Failed to deserialize: 27 bytes. Line: 2, Column: 21",
                "Error: Failed to deserialize: 8 bytes. Line: 1, Column: 9",
                "Error: Failed to deserialize: 100000 bytes. Line: 1, Column: 257",
            ],
            game.Log);
        // The overload for a reader throws and TryDeserialize returns false. Neither logs, which
        // is why the count below is still 4.
        var failure = Assert.Throws<System.Text.Json.JsonException>(() => JSON.Deserialize(new StringReader(texts[0])));
        Assert.DoesNotContain("hunter2", failure.ToString());
        Assert.False(JSON.TryDeserialize(texts[0], out _));
        Assert.Equal(4, game.Log.Count);
    }

    /// <summary>As when a server cuts a chat message in the middle of a character.</summary>
    [Fact]
    public void HalfACharacter_IsRead() =>
        Assert.Equal("a\"\ud83d", JSON.Deserialize<string>("""  "a\"\uD83D"  """));

    [Fact]
    public void UnknownEnumName_IsLogged()
    {
        using var game = new HeadlessGame();

        var sizes = JSON.Deserialize<Dictionary<Size, int>>("""{"Large": 1, "Huge": 2}""")!;

        // The entry with the unknown name is kept under -1, with its value.
        Assert.Equal([(Size.Large, 1), ((Size)(-1), 2)], sizes.Select(pair => (pair.Key, pair.Value)));
        Assert.Equal(
            [
                $"Error: Unable to convert Huge to {typeof(Size).FullName}, value does not exist.",
                $"Warning: Unable to convert Huge to enum {typeof(Size).FullName}",
            ],
            game.Log);
    }

    [Fact]
    public void DataThatContainsItself_IsAnError()
    {
        var list = new List<object>();
        list.Add(list);

        Assert.Throws<InvalidOperationException>(() => JSON.ToJSON(list));
        // A write after the failed one shows that the failure left nothing behind that would
        // disturb the next.
        Assert.Equal("[1]", JSON.ToJSON(new[] { 1 }));
    }

    [Fact]
    public void PrettyPrint_IsForOneText()
    {
        var box = new Dictionary<string, int> { ["a"] = 1 };

        Assert.Equal("{\n  \"a\": 1\n}", JSON.ToJSON(box, prettyPrint: true));
        // Pretty printing asked for once must not carry over to the next call.
        Assert.Equal("{\"a\":1}", JSON.ToJSON(box));
    }

    public class Box
    {
        [JsonName("label")]
        public string Label { get; set; } = "none";

        /// <summary>
        /// The private setter does not keep the reader from filling this.
        /// </summary>
        [JsonName("count")]
        public int Count { get; private set; } = 7;

        [JsonName("inner")]
        public Box? Inner { get; init; }

        public int Local { get; set; }
    }
}
