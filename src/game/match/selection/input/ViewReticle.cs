using vrk.core.input.modules;
using vrk.engine.ui;

namespace vantrel.match.selection.input;

/// <summary>While the player looks around by keys or a gamepad, a frame goes with the card that they have come to.</summary>
public sealed class ViewReticle : Component
{
    [Authored]
    private SceneObject reticle = null!;

    /// <summary>How long it takes from card to card.</summary>
    [Authored]
    private float reticleMoveSecs = 0.15f;

    protected override void OnLateFrame()
    {
        var selected = EventSystem.Current.GetSelected<SubscriptionProvider>();
        var wasShown = reticle.ActiveSelf;
        reticle.SetActive(selected.Exists());

        if (reticle.ActiveSelf)
        {
            var place = new Vector3(ScreenPoints.AreaOf(selected!.Transform).Center, 0);
            reticle.Transform.Position = Vector3.Lerp(reticle.Transform.Position, place, wasShown ? Math.Min(1, 3 * Time.Delta / reticleMoveSecs) : 1);
        }
    }
}
