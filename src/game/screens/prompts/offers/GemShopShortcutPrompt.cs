using vantrel.data;

namespace vantrel.prompts.offers;

/// <summary>Where gems come from.</summary>
public sealed class GemShopShortcutPrompt() : OfferPrompt(new DataComposition(
    new BasicName(L.LT("prompt.gems")),
    new BasicDescription(L.LT("prompt.gems.text")),
    new BasicImage("site/shadow-fire/2-24/the-candle-market-site-rare")));
