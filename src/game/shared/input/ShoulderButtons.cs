using vrk.core.ui.lists;
using vrk.engine.ui;

namespace vantrel.input;

/// <summary>
/// Shares the shoulder buttons of a gamepad among all that has pages on a screen: tabs, and lists within them. They belong to what came last,
/// which is what lies innermost, until that is gone.
/// </summary>
public sealed class ShoulderButtons : Component
{
    private static readonly PerGame<List<ShoulderButtons>> all = new(static () => []);

    /// <summary>What the buttons do, and the signs that say so.</summary>
    [Authored]
    private SceneObject uses = null!;

    /// <summary>Whether a list has the buttons while the player walks through it by keys. It leafs with them, too.</summary>
    [Authored]
    private bool yieldsToLists;

    private bool isInList;

    protected override void OnEnabled()
    {
        all.Value.Add(this);
        share();
    }

    protected override void OnDisabled()
    {
        all.Value.Remove(this);

        if (uses.Exists())
        {
            uses.SetActive(false);
        }

        share();
    }

    protected override void OnFrame()
    {
        if (yieldsToLists && isWalkingThroughList() != isInList)
        {
            isInList = !isInList;
            share();
        }
    }

    private static bool isWalkingThroughList() =>
        EventSystem.Current is var events
            && events.Exists()
            && events.Selected is var selected
            && selected.Exists()
            && selected.GetComponentInParents<ScrollGrid>().Exists();

    private static void share()
    {
        foreach (var one in all.Value)
        {
            one.uses.SetActive(one == all.Value[^1] && !one.isInList);
        }
    }
}
