using vrk.engine.ui;

namespace vantrel.animation;

/// <summary>Shows effects when its object, which moves, comes to the places beside it that have these names.</summary>
public sealed class FxTrigger : Component
{
    [Authored]
    private SceneObject? fxSystemOne;

    [Authored]
    private SceneObject? fxSystemTwo;

    [Authored]
    private string fxMaskOneName = "";

    [Authored]
    private string fxMaskTwoName = "";

    protected override void OnFrame()
    {
        showAt(fxMaskOneName, fxSystemOne);
        showAt(fxMaskTwoName, fxSystemTwo);
    }

    private void showAt(string place, SceneObject? effect)
    {
        if (effect.Exists() && !effect.ActiveSelf && Transform.Parent.Exists() && Transform.Parent.Find(place) is var there && there.Exists()
            && ScreenPoints.AreaOf(there).Overlaps(ScreenPoints.AreaOf(Transform)))
        {
            effect.SetActive(true);
        }
    }
}
