using vantrel.ui.values;

namespace vantrel.runs.line;

/// <summary>Shows the stars that the player has in a kind of run, and what they mean. Leagues have badges of their own.</summary>
public sealed class RunStars : TextRenderer<EventRank>
{
    [Authored]
    private SceneObject explained = null!;

    protected override void dirtyUpdate()
    {
        var stars = Model!.Stars;
        setText(string.Concat(Enumerable.Repeat("<img=star/>", stars)));
        explained.SetActive(stars > 0);
    }
}
