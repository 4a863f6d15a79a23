using vrk.testing;

namespace vrk.engine.tests.content;

/// <summary>A game whose content a test writes itself.</summary>
public abstract class ContentFixture : IDisposable
{
    protected HeadlessGame Game { get; } = new();

    /// <summary>Every fault in the log so far.</summary>
    protected string[] Faults => [.. Game.Log.Where(entry => entry.StartsWith("Error: ")).Select(entry => entry["Error: ".Length..])];

    public void Dispose()
    {
        Game.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Write(string name, string text) => Game.Write(name, text);

    /// <summary>Writes a template without faults and loads it.</summary>
    protected SceneObject Template(string text, string name = "T")
    {
        Write(name, text);
        var template = Game.Engine.Resources.Load<SceneObject>(name);
        Assert.Empty(Faults);
        return template!;
    }
}
