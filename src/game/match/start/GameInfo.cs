using vantrel.prompts.offers;

namespace vantrel.match.start;

/// <summary>What a puzzle is about.</summary>
public sealed class GameInfo(DataComposition data) : OfferPrompt(data);

/// <summary>What is special about an opponent.</summary>
public sealed class BossFightInfo(DataComposition data) : OfferPrompt(data);
