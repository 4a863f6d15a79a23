using vantrel.prompts;

namespace vantrel.match.tips;

/// <summary>Shows a card in large beside what is new on it.</summary>
public sealed class MozTipPrompt(DataComposition card) : DismissablePrefabPrompt("MozTipPrompt", card);
