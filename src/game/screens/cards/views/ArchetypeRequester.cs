using vantrel.cards.zoom;
using vantrel.match.views;
using vrk.core.rendering;
using vrk.core.ui.space;

namespace vantrel.cards.views;

/// <summary>Shows a card, or what else players own, where its object stands and as large as that is.</summary>
public class ArchetypeRequester : RenderRequester, IMozSource
{
    /// <summary>How much of it is shown.</summary>
    [Authored]
    protected DisplayMode Mode;

    /// <summary>What more shows while the player looks at it.</summary>
    [Authored]
    private MOZType MOZBehavior = MOZType.HangersOnly;

    [Authored]
    private MOZPosition MOZLocation;

    /// <summary>How long the player has to stay on it before, in seconds.</summary>
    [Authored]
    private float delay = 0.4f;

    [Authored]
    private int layer;

    private VantrelConfiguration measured = null!;

    public override int Layer => layer;

    /// <summary>Null shows nothing.</summary>
    public DataComposition? ArchetypeComposition { get; set; }

    /// <summary>Null also in the frame in which it comes: nothing is shown yet.</summary>
    public MozSource? CurrentMozSource => ArchetypeComposition is { } shown && manager.Exists()
        ? new MozSource(shown, placeOf(shown), MOZBehavior, MOZLocation, delay)
        : null;

    protected override void awake() => measured = new VantrelConfiguration(includeGray: false, simpleMode: true) { Mode = Mode };

    protected override void start() => ScreenZoom.BringAlong();

    protected override void updateCards(Dictionary<DataComposition, VisibilityConfiguration> cards)
    {
        if (ArchetypeComposition is { } shown)
        {
            setVisibility(cards, shown, new GlobalTransform(Transform), visible: true);
            var configuration = (VantrelConfiguration)getConfig(cards, shown);
            (configuration.Mode, configuration.Parent) = (Mode, Transform);
        }
    }

    private ScreenRect placeOf(DataComposition shown) =>
        RayUtil.GetLargestVisibleScreenRect(Transform, manager.PrefabProvider.GetBoundsForData(shown, measured), out _);
}
