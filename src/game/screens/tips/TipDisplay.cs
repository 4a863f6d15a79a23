using System.Collections;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.tips;

/// <summary>Shows tips one below the other, until the player closes them or goes to another screen.</summary>
public sealed class TipDisplay : Component, ITipDisplay
{
    [Authored]
    private SubscriptionProvider defaultTipPrefab = null!;

    /// <summary>The first one is for tips that belong nowhere else.</summary>
    [Authored]
    private List<TipArea> areas = [];

    [Authored]
    private Group all = null!;

    /// <summary>What the player has just done leads to the screen to which the tip belongs, in seconds.</summary>
    private const double moment = 2;

    private readonly List<Shown> shown = [];
    private Command? prompting;

    public bool IsDisplaying => prompting is { Completed: false };

    public void Pop(TipData tip)
    {
        if (tip.Content.DisplayType == "automatic")
        {
            Open(tip);
            return;
        }

        var view = InstantiateUtil.Instantiate(defaultTipPrefab, findArea(tip).Root, zeroTransform: false);
        view.Data = tip;
        shown.Add(new Shown(tip, view.Object, Time.Unscaled) { Scene = VtrScenesUtil.GetCurrentVtrScene() });
    }

    public void Open(TipData tip) => CommandUtil.Execute(prompting = open(tip).AsCommand());

    public void Dismiss(TipData tip)
    {
        if (Finder.TryFind(out TipProvider? tips))
        {
            tips.Dismiss(tip, tip.DontShowAgain);
        }
    }

    protected override void OnFrame()
    {
        // What covers the screen would leave half of a tip to be read.
        all.Opacity = PrompterUtil.IsShading ? 0 : 1;

        for (var i = shown.Count - 1; i >= 0; i--)
        {
            var (one, current) = (shown[i], VtrScenesUtil.GetCurrentVtrScene());

            if (!one.View.Exists())
            {
                shown.RemoveAt(i);
            }
            else if (current != one.Scene && current != VtrScenes.Rewards && Time.Unscaled - one.Since < moment)
            {
                one.Scene = current;
            }
            else if (current != one.Scene)
            {
                shown.RemoveAt(i);
                one.View.Destroy();

                if (Finder.TryFind(out TipProvider? tips))
                {
                    tips.Withdraw(one.Tip);
                }
            }
        }
    }

    /// <summary>The one that has most of what the tip asks for, and nothing else if there is one.</summary>
    private TipArea findArea(TipData tip) => areas.MaxBy(area =>
        tip.Flavors.Count(area.Flavors.Contains) is > 0 and var shared ? shared + (tip.Flavors.Count == area.Flavors.Count ? 1 : 0) : 0)!;

    private IEnumerator open(TipData tip)
    {
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new HelpTipPrompt([], tip));
        Dismiss(tip);
    }

    private sealed class Shown(TipData tip, SceneObject view, double since)
    {
        public TipData Tip => tip;

        public SceneObject View => view;

        public double Since => since;

        /// <summary>To which it belongs.</summary>
        public VtrScenes Scene { get; set; }
    }

    /// <summary>A place on the screen for tips.</summary>
    public sealed record TipArea
    {
        [Authored]
        public List<string> Flavors { get; init; } = [];

        [Authored]
        public Transform Root { get; init; } = null!;
    }
}
