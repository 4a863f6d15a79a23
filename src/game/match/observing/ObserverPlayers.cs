using vrk.core.account;
using vrk.engine.drawing;

namespace vantrel.match.observing;

/// <summary>Tells the player how many watch the match, and lets them put an end to it.</summary>
public sealed class ObserverPlayers : Component
{
    private readonly HashSet<AccountID> players = [];

    /// <summary>Seen while anybody watches.</summary>
    [Authored]
    private SceneObject[] observerObjects = [];

    [Authored]
    private Text playersText = null!;

    private SessionProvider? session;

    public void Event_IconClicked() => CommandUtil.Execute(new ObserverDialogCommand());

    protected override void OnStarted()
    {
        show();

        if (Finder.TryFind(out session))
        {
            session.AddListener<BeingObservedBy>(add);
            session.AddListener<StopBeingObservedBy>(remove);
        }
    }

    protected override void OnDestroyed()
    {
        if (session.Exists())
        {
            session.RemoveListener<BeingObservedBy>(add);
            session.RemoveListener<StopBeingObservedBy>(remove);
        }
    }

    private void add(BeingObservedBy message)
    {
        players.UnionWith(message.Players);
        show();
    }

    private void remove(StopBeingObservedBy message)
    {
        players.ExceptWith(message.Players);
        show();
    }

    private void show()
    {
        playersText.Value = $"({players.Count})";

        foreach (var thing in observerObjects)
        {
            thing.SetActive(players.Count > 0);
        }
    }
}
