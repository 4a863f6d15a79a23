using vantrel.campaigns;
using vantrel.match.selection.drag;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;

namespace vantrel.match.hints;

/// <summary>Shows players who are still being introduced where a card goes that they hold and only have to let go.</summary>
public sealed class TutorialPlayHinter : Component
{
    [Authored]
    private SceneObject area = null!;

    protected override void OnFrame() =>
        area.SetActive(Finder.TryFind(out ClickAndDrag? drag) && drag is { DraggedCard: not null, DragPress: not null }
            && Finder.TryFind(out AdvancedCampaignProvider? campaigns) && campaigns.InTutorial
            && Finder.TryFind(out Selection? selection) && selection.CurrentChoice is IActionSelection);
}
