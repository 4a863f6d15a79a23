using System.Collections;
using vantrel.data;
using vantrel.landing;
using vantrel.news.tiles;
using vantrel.prompts;

namespace vantrel.news;

/// <summary>Shows the player the news that they haven't seen, if there are some. What was shown counts as seen.</summary>
public sealed class ShowQuilBytes : Command
{
    /// <summary>How many seconds the player waits for news at most.</summary>
    public const float Patience = 5;

    private readonly QuilBytesProvider provider = Finder.FindOrThrow<QuilBytesProvider>();

    protected override IEnumerator execute()
    {
        yield return new While(() => !provider.Initialized).InterruptAfter(Patience);

        if (!provider.Initialized || !provider.HasValidPromptData)
        {
            yield break;
        }

        DataComposition[] shown = [.. provider.QuilBytesPromptData];
        var (screen, prompt) = (Engine.Current.Scenes.Current, new PrefabDialogPrompt("QuilBytesPrompt"));

        // What the news offer is a question of the screen too, and opens before them.
        yield return new DisplayVantrelPrompt(VantrelModalScope.Scene, prompt);

        foreach (var entry in prompt.Resolved && !Homecoming.IsTakenFrom(screen) ? shown : [])
        {
            entry.TryGetOne<QuilByteTileHashData>()?.Seen = true;
        }
    }
}

/// <summary>Shows something that everybody has to hear.</summary>
/// <param name="name">Its template is called by it.</param>
/// <param name="seen">Counts as seen from then on; null if the player looks at it once more.</param>
public sealed class ShowQuilByteAlert(string? name, QuilByteTileHashData? seen) : Command
{
    protected override IEnumerator execute()
    {
        var screen = Engine.Current.Scenes.Current;
        var alert = new PrefabDialogPrompt([name ?? "", "Alert"], new DataComposition(new BasicDescription(L.LT("quilbytes.alert.missing"))));
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, alert);

        if (!Homecoming.IsTakenFrom(screen))
        {
            seen?.Seen = true;
        }
    }
}
