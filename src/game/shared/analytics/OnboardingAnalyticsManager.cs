using System.Globalization;
using vantrel.campaigns;
using vantrel.campaigns.nodes;
using vantrel.preferences;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.match;

namespace vantrel.analytics;

/// <summary>
/// Reports how new players come through their introduction: one number each time, which says where they are and what happened. It ends
/// for good once they have got far enough, and rests while they do something else.
/// </summary>
public static class OnboardingAnalyticsManager
{
    private const int CHAPTER = 100000;
    private const int NODE = 10000;
    private const int off = -100000;

    /// <summary>Whoever is there has been introduced.</summary>
    private const int end = 6 * CHAPTER;

    /// <summary>Turns after a return into a match are told from those before it.</summary>
    private const int firstTurnAfterReturn = 100;

    private static readonly PerGame<Place> place = new(static () => new Place(), outlivesRestart: true);

    /// <summary>What happens outside of matches. Where the player is tells some apart that have the same number.</summary>
    public enum ActionCodes
    {
        ImNewButton = 0,
        Campaign = 0,
        PlayerType = 0,
        EULA = 100,
        Registration = 100,
        Quests = 100,
        PrivacyPolicy = 150,
        EULAAccepted = 200,
        RegistrationDone = 200,
        ViewGauntlet = 200,
        PrivacyPolicyAccepted = 250,
        StartGauntlet = 300,
        Cinematic = 400,
        SelectGauntletDeck = 400,
        MatchQueue = 500,
        Playmat = 700,
        Victory = 9000,
        Rewards = 9100,
    }

    /// <summary>What happens in matches.</summary>
    public enum PlaymatActionCodes
    {
        TutorialShown = 1000,
        TutorialDismissed = 1100,
        DykMozShown = 1200,
        DykMozDismissed = 1300,
        Doinker = 1400,
        StartTurn = 2000,
        EndTurn = 2100,
        CommitAttack = 2200,
        CommitBlock = 2300,
        SelectDetailedCard = 3000,
        CancelCardSelect = 3100,
        PlayCard = 3200,
        SelectUnit = 4000,
        DeselectUnit = 4100,
        SelectionFailed = 5000,
        HotkeySelectAll = 6000,
        HotkeyPassPhase = 6100,
        BlockerMap = 7000,
        UnitDeath = 8000,
        EnemyUnitDeath = 8100,
        PlayerDeath = 8200,
    }

    public static bool AnalyticsActive => place.Value.Code >= 0;

    /// <summary>The player is at a place of the introduction.</summary>
    public static void SelectNode(int chapter, int node) =>
        place.Value.Code = isComplete() ? off : (chapter * CHAPTER) + (node * NODE);

    /// <summary>The player is at a place of a campaign. All but the introduction switch the reports off.</summary>
    public static void SelectNode(NodeData node)
    {
        if (node.OverrideCampaignID == AdvancedCampaignProvider.OnboardingCampaignID)
        {
            SelectNode(node.NodeChapter, node.NodeIndex);
        }
        else
        {
            place.Value.Code = off;
        }
    }

    /// <summary>The player comes into a match. All but those of the introduction switch the reports off.</summary>
    /// <param name="game">The match against the computer; null for another one.</param>
    /// <param name="isReconnecting">Whether the player was there already.</param>
    public static void SelectNode(SolitaireID? game, bool isReconnecting)
    {
        place.Value.IsReconnecting = isReconnecting;

        if (Finder.TryFind(out AdvancedCampaignProvider? campaigns) && campaigns.FindInIntroduction(game) is var (chapter, node))
        {
            SelectNode(chapter, node);
        }
        else
        {
            place.Value.Code = off;
        }
    }

    public static void SendMessage(ActionCodes action)
    {
        var now = place.Value;

        if (action == ActionCodes.Playmat)
        {
            (now.Turn, now.IsReconnecting) = (now.IsReconnecting ? firstTurnAfterReturn : 0, false);
        }

        send((int)action, null);

        if (action == ActionCodes.Playmat && now.Code >= end)
        {
            Prefs.Instance.HasCompletedFunnel.Set(true);
        }
    }

    /// <param name="action">What happened.</param>
    /// <param name="fields">What else there is to say of it.</param>
    public static void SendGameMessage(PlaymatActionCodes action, Dictionary<string, string>? fields = null)
    {
        if (AnalyticsActive)
        {
            place.Value.Turn += action == PlaymatActionCodes.StartTurn ? 1 : 0;
            fields ??= [];
            fields.Add("turnNumber", place.Value.Turn.ToString(CultureInfo.InvariantCulture));
            send((int)action, fields);
        }
    }

    /// <param name="action">What happened.</param>
    /// <param name="archetypeID">To which card.</param>
    public static void SendGameMessage(PlaymatActionCodes action, ArchetypeID archetypeID) =>
        SendGameMessage(action, new Dictionary<string, string> { ["archetypeId"] = archetypeID.ToString() });

    private static bool isComplete() => Finder.TryFind(out AccountProvider? accounts) && accounts.Initialized && Prefs.Instance.HasCompletedFunnel;

    private static void send(int action, Dictionary<string, string>? fields)
    {
        if (AnalyticsActive)
        {
            AnalyticsManager.LogAnalyticsMessage(new OnboardingAnalyticsData(action + place.Value.Code, fields));
        }
    }

    private sealed class Place
    {
        /// <summary>Below 0 while nothing is reported.</summary>
        public int Code { get; set; }

        public int Turn { get; set; }

        public bool IsReconnecting { get; set; }
    }
}
