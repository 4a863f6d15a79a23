namespace vantrel.cards.zoom;

/// <summary>Has the screen's <see cref="AutomatedMozWatcher"/> show more of the <see cref="IMozSource"/> on its object, as long as that is chosen.</summary>
public sealed class AutomatedMozSelector : Component
{
    public void SetMoz() => Finder.FindOrThrow<AutomatedMozWatcher>().CurrentMozTarget = this.GetMonoInterface<IMozSource>();

    public void DeselectMoz()
    {
        if (Finder.TryFind(out AutomatedMozWatcher? watcher) && watcher.CurrentMozTarget == this.GetMonoInterface<IMozSource>())
        {
            watcher.CurrentMozTarget = null;
        }
    }

    protected override void OnDisabled() => DeselectMoz();
}
