using vrk.core.input.navigation;
using vrk.core.matchmaking;
using vrk.core.switchboard;
using vrk.core.ui.tooltips;
using vrk.engine.drawing;

namespace vantrel.navigation;

/// <summary>
/// Has a place on the navigation bar come once the server knows its feature, which is that of the screen to which it leads if none is given. While
/// that is off, or the player waits for a match, the place is grey and says why.
/// </summary>
public sealed class VantrelDisableFeatureButton : FeatureBehaviour
{
    private const float greyOpacity = 0.4f;

    /// <summary>Without a feature it is always there.</summary>
    [Authored]
    private SceneObject place = null!;

    [Authored]
    private bool disableWhileInQueue = true;

    private MatchmakingProvider? matchmaking;
    private Group canvasGroup = null!;
    private StringTooltipSource tooltip = null!;
    private string originalTooltip = "";

    public override bool Validate => !isClosed && !isWaiting;

    protected override ulong currentModelVersion => base.currentModelVersion + Versions.Of(matchmaking);

    private bool isClosed => Feature.Length > 0 && Bulwarked;

    private bool isWaiting => disableWhileInQueue && matchmaking.Exists() && matchmaking is { Initialized: true, Current.IsRequesting: true };

    protected override void start()
    {
        Finder.TryFind(out matchmaking);

        if (Feature.Length == 0 && place.GetComponent<IWayToScreen>() is var way && way.Exists())
        {
            Feature = way.Feature ?? "";
        }

        canvasGroup = place.GetComponentForced<Group>();
        tooltip = place.GetComponentForced<StringTooltipSource>();
        originalTooltip = tooltip.TooltipString;

        // Keys come here to read why it is grey. Nor can it be pressed where the player is already, but the way up to the bar may lead here.
        place.GetComponentForced<AdvancedSelectableNavigation>().AllowSelectionWhenNoninteractable = true;
    }

    protected override void dirtyUpdate()
    {
        place.SetActive(!isClosed || Model!.GetDetails(Feature) is not null);
        canvasGroup.Interactable = Validate;
        canvasGroup.Opacity = Validate ? 1 : greyOpacity;
        tooltip.TooltipString = isClosed ? "landing.closed" : isWaiting ? "home.waiting" : originalTooltip;
    }
}
