using vantrel.data;

namespace vantrel.prompts.offers;

/// <summary>Explains something of which there is always the same to say.</summary>
public abstract class FixedInfoPrompt(string name, string image)
    : OfferPrompt(new DataComposition(new BasicName(L.LT($"prompt.{name}")), new BasicDescription(L.LT($"prompt.{name}.text")), new BasicImage(image)));

/// <summary>What those get who have been here from the beginning.</summary>
public sealed class FoundersPackInfoPrompt() : FixedInfoPrompt("founders", "place/fire/sea");

/// <summary>Where gems come from.</summary>
public sealed class GemShopShortcutPrompt() : FixedInfoPrompt("gems", "site/shadow-fire/2-24/the-candle-market-site-rare");
