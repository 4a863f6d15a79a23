/*
 * Checks records that name their own class in a field, which TypeHinting declares on the base
 * class. When reading, the field picks the subclass; a kind that does not fit falls back to the
 * base class, to the class given as Unknown, or is dropped, depending on the declaration. When
 * writing, the field is added unless a property already supplies it. The small classes at the end
 * each stand for one of these cases.
 */
using vrk.testing;

namespace vrk.core.tests.json.forms;

public sealed class TypeHintTests
{
    /// <summary>
    /// The kind may come last, and one inside a nested object does not count. Prize and EntityMoved
    /// exist but are not shapes, and Square does not exist; all three become a plain Shape, which
    /// can be created because it is not abstract.
    /// </summary>
    [Theory]
    [InlineData("""{"kind": "Circle", "size": 2, "filled": true}""", "Circle 2 True")]
    [InlineData("""{"size": 2, "deep": {"kind": "Shape"}, "filled": true, "kind": "Circle"}""", "Circle 2 True")]
    [InlineData("""{"kind": "Shape", "size": 2}""", "Shape 2")]
    [InlineData("""{"kind": "Prize", "size": 2}""", "Shape 2")]
    [InlineData("""{"kind": "EntityMoved", "size": 2}""", "Shape 2")]
    [InlineData("""{"kind": "Square", "size": 2, "corners": 4}""", "Shape 2")]
    public void Record_IsOfTheClassThatItNames(string text, string expected) =>
        Assert.Equal(expected, JSON.Deserialize<Shape[]>($"[{text}]")!.Single().ToString());

    [Fact]
    public void Record_MustNameAClass()
    {
        // A missing field is an error, unlike a field with an unknown kind.
        var failure = Assert.Throws<VrkModelAnalysisException>(() => JSON.Deserialize<Shape>("""{"size": 2}"""));

        Assert.Equal("Failed to analyze Shape: Type indicates that it has a type hinting field, but we couldn't find it!", failure.Message);
    }

    [Fact]
    public void RecordOfANewerServer_CostsNothingAroundIt()
    {
        using var game = new HeadlessGame();
        var room = JSON.Deserialize<Room>("""
            {
                "things": [{"kind": "Chair"}, {"kind": "Hologram", "color": "red"}, {"kind": "Hologram"}, null, {"kind": "Chair"}],
                "best": {"kind": "Hologram"},
                "byName": {"a": {"kind": "Hologram"}, "b": {"kind": "Chair"}},
                "conditions": [{"kind": "Met"}, {"kind": "MetOnTuesdays"}],
                "doors": 2
            }
            """)!;

        // Five elements become three: both holograms are dropped, but the null that was really in
        // the text stays.
        Assert.Equal(["Chair", null, "Chair"], room.Things.Select(static thing => thing?.GetType().Name));
        Assert.Null(room.Best);
        Assert.Equal("b", room.ByName.Single().Key);
        // Condition has a class for unknown kinds, so the second one is kept as NeverMet and
        // counts as not met.
        Assert.Equal([true, false], room.Conditions.Select(static condition => condition.IsMet));
        // It comes after all the unknown records, so reading it shows that they were skipped to
        // their exact end.
        Assert.Equal(2, room.Doors);
        // Hologram occurs four times and is reported once.
        Assert.Equal(["Warning: There is no Thing of the kind Hologram here.", "Warning: There is no Condition of the kind MetOnTuesdays here."], game.Log);
    }

    [Fact]
    public void Class_IsWrittenLastUnlessThereAlready()
    {
        var shapes = new List<object> { new Circle { Size = 2 }, new Prize { Name = "Cup" }, new Prize() };

        // Circle has no property called "kind", so the class name goes to the end. Prize writes
        // its own label, and only the one without a name falls back to the class name.
        Assert.Equal("""[{"size":2,"filled":false,"kind":"Circle"},{"label":"Cup"},{"label":"Prize"}]""", JSON.ToJSON(shapes));
    }

    [TypeHinting("kind")]
    public class Shape
    {
        [JsonName("size")]
        public int Size { get; set; }

        public override string ToString() => $"{GetType().Name} {Size}";
    }

    public sealed class Circle : Shape
    {
        [JsonName("filled")]
        public bool IsFilled { get; set; }

        public override string ToString() => $"{base.ToString()} {IsFilled}";
    }

    [TypeHinting("label")]
    public sealed class Prize
    {
        [JsonName("label")]
        public string? Name { get; set; }
    }

    /// <summary>
    /// Abstract and without a class for unknown kinds, so there is nothing that an unknown Thing
    /// could become.
    /// </summary>
    [TypeHinting("kind")]
    public abstract class Thing;

    public sealed class Chair : Thing;

    [TypeHinting("kind", Unknown = typeof(NeverMet))]
    public abstract class Condition
    {
        public virtual bool IsMet => false;
    }

    public sealed class NeverMet : Condition;

    public sealed class Met : Condition
    {
        public override bool IsMet => true;
    }

    public sealed class Room
    {
        [JsonName("things")]
        public Thing?[] Things { get; set; } = [];

        [JsonName("best")]
        public Thing? Best { get; set; }

        [JsonName("byName")]
        public Dictionary<string, Thing> ByName { get; set; } = [];

        [JsonName("conditions")]
        public Condition[] Conditions { get; set; } = [];

        [JsonName("doors")]
        public int Doors { get; set; }
    }
}
