using vantrel.match.state;
using vrk.core.account;
using vrk.engine.drawing;

namespace vantrel.match.observing;

/// <summary>Tells the player how many watch the match, and lets them put an end to it.</summary>
public sealed class ObserverPlayers : VersionedView<VersionedSet<AccountID>>
{
    /// <summary>Seen while anybody watches.</summary>
    [Authored]
    private SceneObject[] observerObjects = [];

    [Authored]
    private Text playersText = null!;

    public void Event_IconClicked() => CommandUtil.Execute(new ObserverDialogCommand());

    protected override void OnStarted()
    {
        base.OnStarted();
        Model = Finder.TryFind(out CurrentMatch? match) ? match.Watchers : [];
    }

    protected override void dirtyUpdate()
    {
        playersText.Value = $"({Model!.Count})";

        foreach (var thing in observerObjects)
        {
            thing.SetActive(Model.Count > 0);
        }
    }
}
