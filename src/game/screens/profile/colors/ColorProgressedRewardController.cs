using System.Globalization;
using vantrel.data;
using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.profile.colors;

/// <summary>Shows what a new level has brought.</summary>
public sealed class ColorProgressedRewardController : Subscriber<ColorProgressChangeData>
{
    [Authored]
    private Text text = null!;

    [Authored]
    private SceneObject rewardDisplay = null!;

    /// <summary>Says what there is beside money, such as another head for the totem.</summary>
    [Authored]
    private Text others = null!;

    public void Event_ShowReward()
    {
        others.Value = Data!.TryGetOne<BasicImage>()?.ImageName is { Length: > 0 } ? Data.TryGetOne<BasicDescription>()?.Description ?? "" : "";

        if (Model?.CurrencyRewardType is not null)
        {
            text.Value = Model.CurrencyRewardAmount.ToString(CultureInfo.CurrentCulture);
            rewardDisplay.SetActive(true);
        }
    }

    protected override void modelChanged()
    {
        rewardDisplay.SetActive(false);
        others.Value = "";
    }
}
