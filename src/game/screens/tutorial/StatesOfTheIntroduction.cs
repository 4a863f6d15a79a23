using vantrel.campaigns;
using vantrel.campaigns.nodes;
using vrk.core.ui;

namespace vantrel.tutorial;

/// <summary>Shows a screen otherwise while the player is being introduced.</summary>
public sealed class EventsForTutorialState : Component
{
    [Authored]
    private SceneEvent onTutorialComplete = new();

    [Authored]
    private SceneEvent onTutorialInProgress = new();

    protected override void OnStarted() =>
        (Finder.TryFind(out AdvancedCampaignProvider? campaigns) && campaigns.InTutorial ? onTutorialInProgress : onTutorialComplete).Invoke();
}

/// <summary>Tells whether the player has come past a place of the introduction.</summary>
public sealed class SwitchEventsForTutorialCampaignState : Component
{
    /// <summary>Chapters have any numbers.</summary>
    [Authored]
    private int chapterIndex = 6;

    [Authored]
    private int gameIndex = 3;

    [Authored]
    private SceneEvent pastNode = new();

    [Authored]
    private SceneEvent notPastNode = new();

    public void ExecuteEvent()
    {
        var next = Introduction.Nodes?.GetFirstAvailableNode();
        (next is not null && (next.NodeChapter, next.NodeIndex).CompareTo((chapterIndex, gameIndex)) > 0 ? pastNode : notPastNode).Invoke();
    }
}

/// <summary>Keeps something from players who aren't through with a chapter of the introduction, or from all others.</summary>
public sealed class TutorialCampaignStateValidator : Component, ISelectableValidatorWithTooltip
{
    [Authored]
    private int wingThreshold;

    [Authored]
    private bool availableOnComplete = true;

    [Authored]
    private string disabledTooltip = "";

    public bool Validate =>
        Introduction.Nodes is { } nodes && wingThreshold < nodes.ChapterCount && nodes.IsChapterComplete(wingThreshold) == availableOnComplete;

    public bool enabled => Enabled;

    public LocalizableText DisabledTooltip => field ??= new LocalizableText(disabledTooltip);
}

file static class Introduction
{
    public static AdvancedCampaignNodeData? Nodes => Finder.TryFind(out AdvancedCampaignProvider? campaigns) && campaigns.Initialized
        && campaigns.All.TryGetValue(AdvancedCampaignProvider.OnboardingCampaignID, out var introduction)
            ? introduction.TryGetOne<AdvancedCampaignNodeData>()
            : null;
}
