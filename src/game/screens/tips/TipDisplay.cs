using System.Collections;
using vantrel.input;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.binding.instantiation;
using vrk.engine.drawing;

namespace vantrel.tips;

/// <summary>
/// Shows tips until the player closes them or goes to another screen. In each place there is one at a time, or they would cover what they
/// speak of.
/// </summary>
public sealed class TipDisplay : Component, ITipDisplay, IGoBackHandler
{
    [Authored]
    private SubscriptionProvider defaultTipPrefab = null!;

    /// <summary>The first one is for tips that belong nowhere else.</summary>
    [Authored]
    private List<TipArea> areas = [];

    [Authored]
    private Group all = null!;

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

        var screen = screenToCome() is not VtrScenes.NONE and var next ? next : VtrScenesUtil.GetCurrentVtrScene();
        var area = findArea(tip, screen);
        var place = area.Root;

        if (shown.Find(one => one.View.Exists() && one.View.Transform.Parent == place) is { } before)
        {
            withdraw(before);
        }

        var view = InstantiateUtil.Instantiate(area.Template.Exists() ? area.Template : defaultTipPrefab, place, zeroTransform: false);
        view.Data = tip;
        shown.Add(new Shown(tip, view.Object, screen));
    }

    public void Open(TipData tip) => CommandUtil.Execute(prompting = open(tip).AsCommand());

    public void Dismiss(TipData tip)
    {
        if (Finder.TryFind(out TipProvider? tips))
        {
            tips.Dismiss(tip, tip.DontShowAgain);
        }
    }

    /// <summary>Keys and gamepads don't reach what lies over the screen: they close the last tip before anything else.</summary>
    bool IGoBackHandler.TryGoBack()
    {
        if (all.Opacity == 0 || shown.FindLast(static one => one.View.Exists()) is not { } last)
        {
            return false;
        }

        last.View.GetComponentOrThrow<TipView>().Dismiss();
        return true;
    }

    protected override void OnFrame()
    {
        // What covers the screen would leave half of a tip to be read.
        all.Opacity = PrompterUtil.IsShading ? 0 : 1;

        for (var i = shown.Count - 1; i >= 0; i--)
        {
            var one = shown[i];

            if (!one.View.Exists())
            {
                shown.RemoveAt(i);
            }
            else if (VtrScenesUtil.GetCurrentVtrScene() != one.Screen && screenToCome() != one.Screen)
            {
                withdraw(one);
            }
        }
    }

    /// <summary>That of the screen, or else the one that has most of what the tip asks for, and nothing else if there is one.</summary>
    private TipArea findArea(TipData tip, VtrScenes screen) => areas.Find(area => area.Screens.Contains(screen)) ?? areas.MaxBy(area =>
        tip.Flavors.Count(area.Flavors.Contains) is > 0 and var shared ? shared + (tip.Flavors.Count == area.Flavors.Count ? 1 : 0) : 0)!;

    /// <summary>Where the player is being taken. Most tips are about what they see there.</summary>
    private static VtrScenes screenToCome() => Finder.TryFind(out TransitionMutex? transition) ? transition.TransitioningTo : VtrScenes.NONE;

    private void withdraw(Shown tip)
    {
        shown.Remove(tip);
        tip.View.Destroy();

        if (Finder.TryFind(out TipProvider? tips))
        {
            tips.Withdraw(tip.Tip);
        }
    }

    private IEnumerator open(TipData tip)
    {
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new HelpTipPrompt([], tip));
        Dismiss(tip);
    }

    /// <param name="Screen">To which it belongs.</param>
    private sealed record Shown(TipData Tip, SceneObject View, VtrScenes Screen);

    /// <summary>A place on the screen for tips.</summary>
    public sealed record TipArea
    {
        [Authored]
        public List<string> Flavors { get; init; } = [];

        /// <summary>Those on which all tips stand here, since they would be in the way elsewhere.</summary>
        [Authored]
        public List<VtrScenes> Screens { get; init; } = [];

        [Authored]
        public Transform Root { get; init; } = null!;

        /// <summary>What a tip looks like that has less room here; null for the usual one.</summary>
        [Authored]
        public SubscriptionProvider? Template { get; init; }
    }
}
