using vantrel.data;
using vrk.core.ui.prompts;

namespace vantrel.prompts.offers;

/// <summary>
/// Shows something that the player can have, until they close it. As long as a class has no template of its own in <c>prompts/Templates</c>,
/// it has <c>prompts/Offer</c>, which shows the data's picture, name and description.
/// </summary>
public abstract class OfferPrompt(DataComposition data) : DismissablePrompt, IPromptWithData
{
    public DataComposition PromptData { get; } = data;
}

/// <summary>What a campaign gives to those who finish it.</summary>
public sealed class CampaignRewardPreviewPrompt(BasicName name, DescriptionLookup description, ImageLookup image)
    : OfferPrompt(new DataComposition(name, description, image));

/// <summary>A deck that the player can win.</summary>
/// <param name="name">Stands above.</param>
/// <param name="description">How the player gets it.</param>
/// <param name="deck">The deck, and its picture.</param>
public sealed class DeckRewardPreviewPrompt(BasicName name, DescriptionLookup description, params DataComponent[] deck)
    : OfferPrompt(new DataComposition([name, description, .. deck]));

/// <summary>A campaign that the player is about to buy.</summary>
public sealed class ConfirmCampaignPurchasePrompt(DataComposition purchase) : OfferPrompt(purchase);

/// <summary>All cards that the player has more of than a deck can hold, and what they would get for them.</summary>
public sealed class SellAllPrompt(DataComposition surplus) : OfferPrompt(surplus);

/// <summary>All cards that a deck lacks, and what they cost.</summary>
public sealed class BuyAllPrompt(DataComposition missing) : OfferPrompt(missing);

/// <summary>A thing that can be improved step by step.</summary>
public sealed class TieredProductPrompt(DataComposition baseProduct) : OfferPrompt(baseProduct);
