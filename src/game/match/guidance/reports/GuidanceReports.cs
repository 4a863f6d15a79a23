using vantrel.cards.archetypes;
using vantrel.match.state;
using vrk.core.match;
using static vantrel.analytics.OnboardingAnalyticsManager;

namespace vantrel.match.guidance.reports;

/// <summary>Adds to the reports of new players' matches what they were told, and what they did with it.</summary>
public static class GuidanceReports
{
    /// <param name="action">What happened.</param>
    /// <param name="tutorialID">The key of what was said; null for only an arrow.</param>
    public static void Tell(PlaymatActionCodes action, string? tutorialID) =>
        SendGameMessage(action, new Dictionary<string, string> { ["tutorialId"] = tutorialID ?? "" });

    /// <summary>Says nothing of cards that the player doesn't know.</summary>
    public static void Tell(PlaymatActionCodes action, EntityID entityID)
    {
        if (AnalyticsActive && MatchQueues.Find().GetSelectionTimeline?.Entities?.Find(entityID)?.GetAttribute(VantrelAttributes.ArchID).Value is { } card)
        {
            SendGameMessage(action, card);
        }
    }
}
