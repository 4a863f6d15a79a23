using vrk.engine.drawing;
using vrk.engine.ui;

namespace vantrel.tips;

/// <summary>A tip on the screen. Its switch says whether it may come again.</summary>
public sealed class TipView : Subscriber<TipData>
{
    [Authored]
    private Text title = null!;

    [Authored]
    private Text body = null!;

    /// <summary>Who speaks, unless the tip has a picture of its own.</summary>
    [Authored]
    private Art picture = null!;

    [Authored]
    private Toggle dontShowAgain = null!;

    /// <summary>For the switch.</summary>
    public void SetDismiss(bool isOn) => Model!.DontShowAgain = isOn;

    public void Dismiss()
    {
        Finder.FindOrThrow<ITipDisplay>().Dismiss(Model!);
        Object.Destroy();
    }

    protected override void modelChanged()
    {
        (title.Key, body.Key) = (Model!.Content.Title, Model.Content.Body);
        picture.Of = Model.PrefabName is { Length: > 0 } own ? own : picture.Of;
        dontShowAgain.SetActive(Model.Content.Dismissable);
        dontShowAgain.IsOn = Model.Content.DismissByDefault;
    }
}
