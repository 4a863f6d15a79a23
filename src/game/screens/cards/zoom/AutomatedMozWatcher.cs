namespace vantrel.cards.zoom;

/// <summary>
/// Shows more of what a screen has chosen, without the player looking at it. The <see cref="VantrelMozContentController"/> beside it does.
/// </summary>
public sealed class AutomatedMozWatcher : Component
{
    private VantrelMozContentController zoom = null!;

    /// <summary>Something that shows a card; null for nothing.</summary>
    public IMozSource? CurrentMozTarget { get; set; }

    protected override void OnCreated() => zoom = this.GetComponentOrThrow<VantrelMozContentController>();

    protected override void OnLateFrame() => zoom.Follow(CurrentMozTarget.Exists() ? CurrentMozTarget.CurrentMozSource : null);
}
