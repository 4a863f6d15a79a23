using vantrel.analytics;
using vantrel.data;
using vantrel.navigation;
using vantrel.news.tiles;
using vantrel.prompts;
using vantrel.tournaments;

namespace vantrel.news.views;

/// <summary>Marks what the player hasn't seen.</summary>
public sealed class QuilByteNewTileBehaviour : VersionedSubscriber<QuilByteTileHashData>
{
    [Authored("isNewTile")]
    public SceneEvent<bool> IsNewTile { get; } = new();

    public void Event_QuilByteTileSeen() => Model?.Seen = true;

    protected override void dirtyUpdate() => IsNewTile.Invoke(!Model!.Seen);
}

/// <summary>Opens the page of a piece of news.</summary>
public sealed class ShowQuilByteNewsSubpage : Subscriber<QuilByteTileNewsSubpageData>
{
    [Authored]
    private SendQuilByteTileAnalytics? sendAnalytics;

    private DismissablePrefabPrompt? page;

    public void Event_OnClick()
    {
        if (page is { Resolved: false })
        {
            return;
        }

        if (Model is null)
        {
            Log.Warning("No data set for subpage prompt. Not showing prompt.", this);
            return;
        }

        page = new DismissablePrefabPrompt("QuilByteSubpagePrompt", Model.GetTileSubpageData(sendAnalytics));
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, page));
    }
}

/// <summary>Tells whether a page has an address on the web.</summary>
public sealed class QuilByteSubpageLinkController : Subscriber<UrlData>
{
    [Authored("hasURLLink")]
    public SceneEvent<bool> HasURLLink { get; } = new();

    protected override void modelChanged() => HasURLLink.Invoke(Model!.Url.Length > 0);
}

/// <summary>Leads from a page to the screen that it is about. Without one its button is hidden.</summary>
public sealed class ProgressToSceneFromQuilBytesNewsData : Subscriber<SceneLinkData>
{
    [Authored]
    private SceneObject progressSceneButton = null!;

    private VtrScenes scene;
    private string? context;

    public void Event_ProgressScene()
    {
        if (scene != VtrScenes.NONE)
        {
            CommandUtil.Execute(VtrScenesUtil.GetGoToSceneCommand(scene, context));
        }
    }

    protected override void modelChanged()
    {
        var link = Model!.SceneLink.Split(':');
        scene = VtrScenesUtil.GetVtrSceneBySceneName(link[0]);
        context = link is [_, var named] ? named : null;
        progressSceneButton.SetActive(scene != VtrScenes.NONE);
    }
}

/// <summary>Leads to the tournament that the news are about: on with the player's run, to their prizes, or in.</summary>
public sealed class QuilByteEventNavigation : Component
{
    [Authored]
    private SubscriptionProvider eventTileData = null!;

    public void Event_OnClick() => CommandUtil.Execute(TournamentCommands.GoTo(eventTileData.Data!));
}

/// <summary>Opens the news from a button.</summary>
public sealed class DisplayQuilBytesOnSelect : Component
{
    public void Event_DisplayPrompt()
    {
        AnalyticsManager.LogSceneChangeMessage("QuilBytes");
        CommandUtil.Execute(new ShowQuilBytes());
    }
}

/// <summary>Shows once more what everybody has to hear.</summary>
public sealed class DisplayQuilByteAlertOnSelect : Subscriber<BasicDescription>
{
    public void Event_DisplayPrompt()
    {
        if (Model is not null)
        {
            CommandUtil.Execute(new ShowQuilByteAlert(Model.Description, seen: null));
        }
    }
}

/// <summary>Reports a press on a page's link as one on the tile that opened it.</summary>
public sealed class SendQuilByteLinkEventOnClick : Subscriber<QuilByteAnalyticsSenderData>
{
    public void Event_SendEvent()
    {
        if (Model?.Sender is var tile && tile.Exists())
        {
            tile.Event_SendBrowserLinkClickedAnalytics();
        }
    }
}
