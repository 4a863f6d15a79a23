using vantrel.campaigns.nodes;
using vantrel.navigation;
using vrk.core.data;
using vrk.core.ui;
using vrk.engine.drawing;

namespace vantrel.campaigns.road;

/// <summary>Leads into what is chosen on the map. It can be pressed again if nothing comes of that.</summary>
public sealed class AdvancedCampaignPlayButton : VersionedSubscriber<SelectedData>, ISelectableValidator
{
    [Authored]
    private Text label = null!;

    [Authored]
    private string playGameKey = "road.play";

    [Authored]
    private string playAgainKey = "road.again";

    [Authored]
    private string playCinematicKey = "road.watch";

    /// <summary>Behind the last win of a campaign.</summary>
    [Authored]
    private string goHomeKey = "road.home";

    private Command? playing;

    /// <summary>Whether it can't be pressed for some other reason.</summary>
    public bool Suppressed { get; set; }

    public bool Validate => !Suppressed && Model?.Selected is { } node && AdvancedCampaignNodeData.IsSelectableNode(node, allowCompleted: true)
        && playing is not { Completed: false } && !Finder.FindOrThrow<TransitionMutex>().Transitioning;

    public bool enabled => Enabled;

    public void PlayGame()
    {
        if (isOver())
        {
            CommandUtil.Execute(playing = new GoToLanding());
            return;
        }

        if (Model?.Selected is not { } node)
        {
            Log.Error("Failed to play game because there is no selected node.");
        }
        else if (Validate && AdvancedCampaignContext.Find() is { } context)
        {
            (context.LastPlayedChapter, context.LastPlayedNode, context.WonMatch) = (Data!.GetOne<SelectedData<int>>().Selected, node, false);
            CommandUtil.Execute(playing = NodeLaunch.Of(node));
        }
    }

    /// <summary>Whether the player has just won what came last. Then nothing is left to play here but what they have played before.</summary>
    private bool isOver() => AdvancedCampaignContext.Find() is { WonMatch: true, LastPlayedNode: { } last } context
        && Model?.Selected?.GetOne<NodeData>().Node == last.GetOne<NodeData>().Node
        && Finder.FindOrThrow<AdvancedCampaignProvider>().CampaignCompleted(context.CampaignID);

    protected override void dirtyUpdate()
    {
        if (Model!.Selected is { } node)
        {
            label.Key = isOver() ? goHomeKey
                : node.GetOne<CampaignNodePlayData>() is { MovieToPlay.Length: > 0 } ? playCinematicKey
                : node.GetOne<NodeData>().Status == OpponentStatus.Complete ? playAgainKey
                : playGameKey;
        }
    }
}
