namespace vantrel.tournaments.bracket;

/// <summary>The line from a match to where its winner plays next. The player's own way is golden.</summary>
public sealed class BracketLink : Component
{
    /// <summary>For the upper and the lower one of two matches, and for the last one.</summary>
    [Authored]
    private SceneObject[] ways = [];

    /// <summary>The same in gold.</summary>
    [Authored]
    private SceneObject[] ownWays = [];

    public void Show(int match, int matches, bool isOwn)
    {
        var way = matches == 1 ? 2 : match % 2;

        for (var i = 0; i < ways.Length; i++)
        {
            ways[i].SetActive(i == way);
            ownWays[i].SetActive(i == way && isOwn);
        }
    }
}
