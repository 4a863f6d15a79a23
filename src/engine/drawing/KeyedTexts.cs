using vrk.engine.text;

namespace vrk.engine.drawing;

/// <summary>The shown texts that have a key. They follow the player's language.</summary>
public sealed class KeyedTexts
{
    private readonly HashSet<Text> shown = [];
    private ulong version;

    /// <summary>Where the texts come from. Until there is one, keys stand for themselves.</summary>
    public ITextSource? Source
    {
        get;
        set
        {
            field = value;
            sayAll();
        }
    }

    /// <summary>Brings all up to date with the source. Called in each frame before the layout.</summary>
    internal void Follow()
    {
        if (Source is not null && Source.Version != version)
        {
            sayAll();
        }
    }

    internal void Switch(Text text, bool on)
    {
        if (on)
        {
            shown.Add(text);
            say(text);
        }
        else
        {
            shown.Remove(text);
        }
    }

    private void sayAll()
    {
        version = Source?.Version ?? 0;

        foreach (var text in shown)
        {
            say(text);
        }
    }

    private void say(Text text) => text.Say(Source?.Find(text.Key) ?? text.Key);
}
