using vantrel.data;
using vantrel.navigation;
using vantrel.prompts;
using vantrel.prompts.offers;
using vantrel.store;
using vantrel.tournaments;
using vantrel.tournaments.data;
using vantrel.ui.links;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.ids;
using vrk.core.ui.prompts;

namespace vantrel.news.older;

/// <summary>Gives a page the data of the tile that was pressed.</summary>
public sealed class MOTDSetSubpageData : Component
{
    [Authored]
    private SubscriptionProvider subpageProvider = null!;

    public void SetSubpageData(DataComposition tile)
    {
        var page = tile.GetOne<MOTDTileSubpageData>();
        var data = page.GetBasicSubpageData();
        data.Add(page.Clone());

        if (tile.TryGetOne<ProductData>() is { } product)
        {
            data.Add(product.Clone(), tile.GetOne<ArchetypeComponent>().Clone());
        }

        if (tile.TryGetOne<UrlData>() is { } address)
        {
            data.Add(address.Clone());
        }

        if (tile.TryGetOne<IDComponent<TournamentID>>() is { } tournament)
        {
            data.Add(
                tournament.Clone(), tile.GetOne<TournamentProgressData>().Clone(), tile.GetOne<TournamentAvailablePrizesData>().Clone(),
                tile.GetOne<TournamentTimeData>().Clone(), tile.GetOne<TournamentBuyInData>().Clone(), tile.GetOne<MOTDTileEventData>().Clone());
        }

        subpageProvider.Data = data;
    }
}

/// <summary>The page of a piece of news.</summary>
/// <param name="data">What it shows.</param>
/// <param name="message">The message below it, from which it was opened; null on the home screen.</param>
public sealed class MOTDSubpagePrompt(DataComposition data, MessageOfTheDayPrompt? message) : DismissablePrefabPrompt([], data)
{
    public MessageOfTheDayPrompt? Message => message;
}

/// <summary>Opens the page whose data its object has as a prompt of its own.</summary>
public sealed class MOTDSubpagePromptCreator : Component
{
    private MOTDSubpagePrompt? page;

    public void Event_TriggerPrompt()
    {
        if (page is { Resolved: false })
        {
            return;
        }

        if (this.GetComponentOrThrow<SubscriptionProvider>().Data is not { } data)
        {
            Log.Warning("No data set for MOTD subpage prompt. Not showing prompt.", this);
            return;
        }

        var around = Object.GetComponentInParents<DismissablePromptBehaviour>();
        page = new MOTDSubpagePrompt(data, around.Exists() ? around.Prompt as MessageOfTheDayPrompt : null);
        CommandUtil.Execute(new DisplayVantrelPrompt(VantrelModalScope.Session, page));
    }
}

/// <summary>Leads from a page to a screen, to a tournament, or to an address on the web. Without a way there its button is hidden.</summary>
public sealed class MOTDSubpageLink : Subscriber<MOTDTileSubpageData>
{
    [Authored]
    private SceneObject linkButton = null!;

    /// <summary>Leads to a screen, mostly the store.</summary>
    [Authored]
    private bool isStoreLink;

    [Authored]
    private bool isEventLink;

    /// <summary>Makes what leads there. One command runs only once.</summary>
    private Func<Command>? way;

    public void Event_OnClick()
    {
        if (!isStoreLink && !isEventLink)
        {
            this.GetComponentOrThrow<GoToUrl>().Go();
            return;
        }

        if (way is null)
        {
            return;
        }

        // It may lead to something on this very screen, which neither the page nor the message below it may cover.
        var around = Object.GetComponentInParents<DismissablePromptBehaviour>();
        var prompt = around.Exists() ? around.Prompt : null;
        prompt?.Dismiss();

        if ((prompt as MessageOfTheDayPrompt ?? (prompt as MOTDSubpagePrompt)?.Message) is { } message)
        {
            message.RunOnDismiss = way();
            message.Resolve(MOTDResolution.LinkClicked);
        }
        else
        {
            CommandUtil.Execute(way());
        }
    }

    protected override void modelChanged()
    {
        way = isStoreLink ? findScreen() : isEventLink ? findEvent() : null;
        linkButton.SetActive(way is not null || (!isStoreLink && !isEventLink && Model!.UrlLink.DisplayText.Length > 0));
    }

    private Func<Command>? findScreen()
    {
        var page = Model!;
        var link = page.SubpageLink.Split(':');
        var scene = VtrScenesUtil.GetVtrSceneBySceneName(link[0]);
        return scene == VtrScenes.NONE ? null : () => VtrScenesUtil.GetGoToSceneCommand(
            scene, link is [_, var context] ? context : null, page.SubpageProductID, $"MOTD_Subpage_{page.SubpageTitle.DisplayText}");
    }

    private Func<Command>? findEvent() =>
        Data!.TryGetOne<MOTDTileEventData>() is { Data: var tournament } ? () => TournamentCommands.GoTo(tournament).AsCommand() : null;
}
