namespace vrk.engine.ui;

/// <summary>What a game's UI does in each frame, and what of it is enabled.</summary>
internal sealed class UiPass(Engine game)
{
    private readonly List<IMotion> motions = [];
    private readonly List<IFollower> followers = [];
    private bool reachChanged;

    /// <summary>In the order in which they were enabled. The first is the current one.</summary>
    public List<EventSystem> EventSystems { get; } = [];

    public List<Selectable> Selectables { get; } = [];

    /// <inheritdoc cref="Selectable.Version"/>
    public int ReachVersion { get; set; }

    /// <summary>Counts how often events were sent.</summary>
    public int Turn { get; private set; }

    public PointerCast Cast { get; } = new(game.Drawing);

    public void SendEvents()
    {
        Turn++;

        if (EventSystems.Count > 0)
        {
            EventSystems[0].Run();
        }
    }

    /// <summary>Groups or the tree changed, so that controls may have come into the player's reach or out of it.</summary>
    public void ChangeReach()
    {
        reachChanged = true;
        ReachVersion++;
    }

    /// <summary>Calls the motion in each frame from now on, until it says that it is over.</summary>
    public void Start(IMotion motion)
    {
        if (!motions.Contains(motion))
        {
            motions.Add(motion);
        }
    }

    public void Stop(IMotion motion) => motions.Remove(motion);

    public void Switch(IFollower follower, bool on)
    {
        if (on)
        {
            followers.Add(follower);
        }
        else
        {
            followers.Remove(follower);
        }
    }

    /// <summary>Lays everything out, and then brings in line what depends on the places of other things.</summary>
    public void Settle()
    {
        game.Layout.Update();

        for (var i = 0; i < followers.Count; i++)
        {
            followers[i].Follow();
        }

        game.Layout.Update();
    }

    public void Move()
    {
        if (reachChanged)
        {
            reachChanged = false;

            foreach (var selectable in Selectables)
            {
                selectable.Restyle();
            }
        }

        for (var i = motions.Count - 1; i >= 0; i--)
        {
            // One that ended another has moved the rest down.
            if (i < motions.Count && !motions[i].Step(game.Clock.UnscaledDelta))
            {
                motions.RemoveAt(i);
            }
        }
    }
}
