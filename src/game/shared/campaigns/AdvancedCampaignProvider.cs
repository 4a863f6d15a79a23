using vrk.core.data;
using vrk.core.match;

namespace vantrel.campaigns;

/// <summary>
/// Knows how far the player is in each campaign, above all in the one that introduces them to the game. There are no campaigns yet,
/// so every player counts as introduced.
/// </summary>
public sealed class AdvancedCampaignProvider : MapProvider<CampaignID, DataComposition>
{
    /// <summary>The campaign that introduces new players.</summary>
    public static readonly CampaignID OnboardingCampaignID = new("b603255c-c42a-4995-abd9-0d6f75abc1ec");

    /// <summary>A game that shows what the game is like. It goes by its own script.</summary>
    public static readonly SolitaireID SizzleGameID = new("9d822642-bc8c-4aac-8870-15a6b919edc5");

    public bool IntroCampaignComplete => Initialized;

    /// <summary>Whether the player is still being introduced, or nobody knows yet.</summary>
    public bool InTutorial => !IntroCampaignComplete;

    /// <summary>Whether the running match introduces the player.</summary>
    public bool InTutorialMatch => false;

    public bool HaveCampaignInProgress => false;

    /// <summary>Where in the introduction a match is, by its chapter and its place there; null for all others.</summary>
    public (int Chapter, int Node)? FindInIntroduction(SolitaireID? game) => null;

    protected override void OnCreated() => Initialize(new Dictionary<CampaignID, DataComposition>());
}
