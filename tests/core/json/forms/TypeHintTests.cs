using vrk.core.json;

namespace vrk.core.tests.json.forms;

public sealed class TypeHintTests
{
    [Theory]
    [InlineData("""{"kind": "Circle", "size": 2, "filled": true}""", "Circle 2 True")]
    [InlineData("""{"size": 2, "deep": {"kind": "Shape"}, "filled": true, "kind": "Circle"}""", "Circle 2 True")]
    [InlineData("""{"kind": "Shape", "size": 2}""", "Shape 2")]
    [InlineData("""{"kind": "Prize", "size": 2}""", "Shape 2")]
    [InlineData("""{"kind": "EntityMoved", "size": 2}""", "Shape 2")]
    public void Record_IsOfTheClassThatItNames(string text, string expected) =>
        Assert.Equal(expected, JSON.Deserialize<Shape[]>($"[{text}]")!.Single().ToString());

    [Theory]
    [InlineData("""{"size": 2}""", "Type indicates that it has a type hinting field, but we couldn't find it!")]
    [InlineData("""{"kind": "Square"}""", "Hinted Type Square was not found!")]
    public void Record_MustNameAKnownClass(string text, string detail)
    {
        var failure = Assert.Throws<VrkModelAnalysisException>(() => JSON.Deserialize<Shape>(text));

        Assert.Equal("Failed to analyze Shape: " + detail, failure.Message);
    }

    [Fact]
    public void Class_IsWrittenLastUnlessThereAlready()
    {
        var shapes = new List<object> { new Circle { Size = 2 }, new Prize { Name = "Cup" }, new Prize() };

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
}
