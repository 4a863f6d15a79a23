namespace vantrel.collection;

/// <summary>
/// Has the <see cref="CardIndex"/> read all cards while its screen is open. Screens that show cards give it most of a frame, and those from
/// which players go there as much as nobody notices.
/// </summary>
public sealed class ReadsCards : Component
{
    private CardIndex? index;

    /// <summary>Of each frame, in seconds.</summary>
    [Authored]
    private float time = 0.02f;

    /// <inheritdoc cref="CardIndex.Read" path="/param[@name='isAside']"/>
    [Authored]
    private bool isAside;

    protected override void OnStarted() => index = Finder.TryFind<CardIndex>();

    protected override void OnFrame()
    {
        if (index.Exists())
        {
            index.Read(time, isAside);
        }
    }
}
