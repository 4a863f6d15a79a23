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

    private static void share()
    {
        foreach (var one in all.Value)
        {
            one.uses.SetActive(one == all.Value[^1]);
        }
    }
}
