using System.Collections;
using vantrel.campaigns.nodes;
using vantrel.cards;
using vantrel.decks.formats;
using vantrel.decks.select;
using vantrel.match.start;
using vantrel.match.tips;
using vrk.core.decks;

namespace vantrel.campaigns;

/// <summary>A match of a campaign.</summary>
/// <param name="clientCampaign">On whose map the player is.</param>
/// <param name="serverCampaign">To which the match belongs.</param>
/// <param name="node">Where it has its place.</param>
/// <param name="requireDeckSelection">Whether the player brings a deck of their own.</param>
/// <param name="loadMatchQueue">Whether they wait on a screen of its own. Otherwise nothing is asked for before <see cref="MarkReadyForTransition"/>.</param>
/// <param name="forcedFormat">The only format of decks that is allowed; null for any.</param>
public sealed class PlayCampaignGame(
    CampaignID clientCampaign, CampaignID serverCampaign, CampaignID node, bool requireDeckSelection, bool loadMatchQueue = true,
    DeckFormatID? forcedFormat = null)
    : PlayGameCommand(
        requireDeckSelection
            ? isBack => new SelectDeck(
                GameModes.Campaign, forcedFormat ?? PregameDeckFormatUtil.ExpeditionDeckFormatID, isBack, allowFormatChange: forcedFormat is null)
            : null,
        loadMatchQueue)
{
    private readonly bool loadMatchQueue = loadMatchQueue;
    private bool isReady = loadMatchQueue;

    protected override GameModes GameMode => GameModes.Campaign;

    protected override bool CancelAllowed => false;

    protected override bool ReadyForTransition => isReady;

    /// <summary>The player has seen what comes before the match.</summary>
    public void MarkReadyForTransition() => isReady = true;

    protected override void preMatchQueueSceneLoad()
    {
        if (Finder.FindOrThrow<AdvancedCampaignProvider>().All.TryGetValue(clientCampaign, out var campaign)
            && campaign.GetOne<AdvancedCampaignNodeData>().AllNodes.Select(static one => one.GetOne<NodeData>())
                .FirstOrDefault(one => one.Node == node) is { LoreTipOverrides: { Count: > 0 } tips })
        {
            Finder.FindOrThrow<QueueTipProvider>().PredefineTipsById(tips);
        }
    }

    protected override IEnumerator? getPreMatchRequestCommand(bool isRetry) => loadMatchQueue ? new Wait(DEFAULTPVEDELAY) : null;

    protected override IFailable getMatchRequest(SelectDeck? selection) => new StartAdvancedCampaignGame(serverCampaign, node, selection);
}
