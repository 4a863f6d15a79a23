using vantrel.campaigns;
using vantrel.campaigns.nodes;
using vantrel.cards.archetypes;
using vrk.core.account;

namespace vantrel.notifications.reminders;

/// <summary>Reminds players of the way on which they have begun, until they have played something else.</summary>
public sealed class CampaignNotifications : Reminder
{
    private const string anywhere = "notifications.local.finishcampaign";

    /// <summary>For the chapters of the introduction, from the second one on.</summary>
    private static readonly string[] chapters = ["shadow", "fire", "time", "primal", "justice"];

    private AdvancedCampaignProvider campaigns = null!;

    protected override ulong? version => campaigns.Initialized ? campaigns.Version + Versions.Of(campaigns.IntroCampaignComplete) : null;

    /// <summary>What the player reads who stands at a place of the introduction. Texts that nobody has written are told by the general one.</summary>
    public static string WordsFor(int chapter, int node)
    {
        if (chapter < 1 || chapter > chapters.Length)
        {
            return anywhere;
        }

        var own = $"notifications.local.campaign.{(node == 0 && chapter > 1 ? "start" : "")}{chapters[chapter - 1]}";
        return L.TryLocalize(own, out _) ? own : anywhere;
    }

    protected override ILocalNotificationDefinition define()
    {
        Finder.FindOrThrow(out campaigns);
        return new LazyLocalNotificationDefinition(
            NotificationID.FinishCampaign, isOnTheWay, static () => null, () => new LocalizedString(findWords()),
            static () => Engine.Current.Host.Now.AddDays(1));
    }

    private bool isOnTheWay() => campaigns.Initialized
        && (!campaigns.IntroCampaignComplete || AccountProvider.Find().Account.GetAttribute(VantrelAttributes.PlayedNonCampaignMode).Value != true);

    private string findWords() =>
        !campaigns.IntroCampaignComplete
        && campaigns.All.TryGetValue(AdvancedCampaignProvider.OnboardingCampaignID, out var introduction)
        && introduction.TryGetOne<AdvancedCampaignNodeData>() is { } nodes
        && nodes.GetFirstAvailableNode() is { } next
            ? WordsFor(nodes.GetFirstAvailableChapterIndex(), next.NodeIndex)
            : anywhere;
}
