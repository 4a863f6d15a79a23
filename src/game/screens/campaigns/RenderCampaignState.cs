using System.Globalization;
using vantrel.campaigns.nodes;
using vantrel.campaigns.road;
using vantrel.navigation;
using vantrel.preferences;
using vantrel.puzzles;
using vrk.engine.drawing;

namespace vantrel.campaigns;

/// <summary>
/// Tells on the home screen who waits along the road, and how many puzzles are solved. Whoever is still being introduced can go on with
/// that from here.
/// </summary>
public sealed class RenderCampaignState : Component
{
    [Authored]
    private Text campaignNote = null!;

    [Authored]
    private SceneObject campaignNews = null!;

    [Authored]
    private Text puzzleNote = null!;

    /// <summary>There until the player has been to the puzzles.</summary>
    [Authored]
    private SceneObject puzzleNews = null!;

    /// <summary>Leads on with the introduction. It is gone once that is over.</summary>
    [Authored]
    private SceneObject introduction = null!;

    [Authored]
    private Text introductionNote = null!;

    private AdvancedCampaignProvider campaigns = null!;
    private PuzzleProvider puzzles = null!;
    private (ulong Campaigns, ulong Puzzles, ulong Texts)? shown;

    public void GoOn() =>
        CommandUtil.Execute(new EndorseSceneTransition().ThenMaybe(new EnterAdvancedCampaign(AdvancedCampaignProvider.OnboardingCampaignID)));

    protected override void OnStarted() => (campaigns, puzzles) = (Finder.FindOrThrow<AdvancedCampaignProvider>(), Finder.FindOrThrow<PuzzleProvider>());

    protected override void OnFrame()
    {
        if (!campaigns.Initialized || !puzzles.Initialized || shown == (campaigns.Version, puzzles.Version, L.Version))
        {
            return;
        }

        shown = (campaigns.Version, puzzles.Version, L.Version);

        if (campaigns.Offered.Select(nextIn).FirstOrDefault(static next => next is not null) is { } next)
        {
            campaignNote.Value = next;
        }

        var (solved, all) = puzzles.Count();
        puzzleNote.Value = L.LT("puzzles.solved", solved.ToString(CultureInfo.CurrentCulture), all.ToString(CultureInfo.CurrentCulture));
        campaignNews.SetActive(campaigns.HaveNewCampaignAvailable);
        puzzleNews.SetActive(!campaigns.InTutorial && !puzzles.AnyPuzzlesCompleted && !Prefs.Instance.HasSeenPuzzlesCallToAction);
        introduction.SetActive(campaigns.InTutorial);

        if (campaigns.InTutorial && campaigns.All.TryGetValue(AdvancedCampaignProvider.OnboardingCampaignID, out var lamps)
            && LampsLit.Of(lamps.GetOne<AdvancedCampaignNodeData>()) is var (lit, count))
        {
            introductionNote.Value = L.LT("road.goOn", (lit + 1).ToString(CultureInfo.CurrentCulture), count.ToString(CultureInfo.CurrentCulture));
        }
    }

    /// <summary>The campaign until it has begun: its first opponent may be somebody whom the player has just beaten elsewhere.</summary>
    private static string? nextIn(DataComposition campaign)
    {
        var nodes = campaign.GetOne<AdvancedCampaignNodeData>();
        return nodes.GetFirstAvailableNode() is not { SolitaireID: not null } next ? null
            : LampsLit.Of(nodes).Lit == 0 ? campaign.TryGetOne<NameLookup>()?.Name
            : next.Composition?.TryGetOne<NameLookup>()?.Name is { } name ? L.LT("road.next", name)
            : null;
    }
}
