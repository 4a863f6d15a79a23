using System.Collections;
using vantrel.navigation;
using vantrel.prompts;
using vrk.core.binding.instantiation;
using vrk.core.data;

namespace vantrel.tips;

/// <summary>Shows tips one below the other, until the player closes them or goes to another screen.</summary>
public sealed class TipDisplay : Component, ITipDisplay
{
    [Authored]
    private SubscriptionProvider defaultTipPrefab = null!;

    [Authored]
    private Transform area = null!;

    /// <summary>What the player has just done leads to the screen to which the tip belongs, in seconds.</summary>
    private const double moment = 2;

    private readonly List<SceneObject> shown = [];
    private VtrScenes scene;
    private double popped;
    private Command? prompting;

    public bool IsDisplaying => prompting is { Completed: false };

    public void Pop(TipData tip)
    {
        if (tip.Content.DisplayType == "automatic")
        {
            Open(tip);
            return;
        }

        var view = InstantiateUtil.Instantiate(defaultTipPrefab, area, zeroTransform: false);
        view.Data = new DataComposition(tip);
        shown.Add(view.Object);
        (scene, popped) = (VtrScenesUtil.GetCurrentVtrScene(), Time.Unscaled);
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
        if (shown.Count == 0 || VtrScenesUtil.GetCurrentVtrScene() is var current && current == scene)
        {
            return;
        }

        if (Time.Unscaled - popped < moment)
        {
            scene = current;
        }
        else
        {
            shown.ForEach(static view => view.Destroy());
            shown.Clear();

            if (Finder.TryFind(out TipProvider? tips))
            {
                tips.ClearActivate();
            }
        }
    }

    private IEnumerator open(TipData tip)
    {
        var data = new DataComposition(tip, new BasicName(L.LT(tip.Content.Title)), new data.LocalizedDescription(new LocalizableText(tip.Content.Body)));
        yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new HelpTipPrompt([], data));
        Dismiss(tip);
    }
}
