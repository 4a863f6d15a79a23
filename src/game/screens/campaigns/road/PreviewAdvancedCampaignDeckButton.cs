using vantrel.campaigns.nodes;

namespace vantrel.campaigns.road;

/// <summary>Shows the deck that is lent for the chosen match. The button is gone where nobody knows it, or the player brings their own.</summary>
public sealed class PreviewAdvancedCampaignDeckButton : Subscriber<AdvancedCampaignDeckData>
{
    [Authored]
    private SceneObject button = null!;

    public void Event_PreviewDeck() => CommandUtil.Execute(new ShowLentDeck(Model!.DeckID!, Data!.GetOne<NameLookup>().Name ?? ""));

    protected override void modelChanged() => button.SetActive(Model!.DeckID is not null);
}
