using vrk.core.archetypes;

namespace vantrel.rewards;

/// <summary>A chest that the player is given, with what is in it.</summary>
/// <param name="OriginalState">What it was before it got better.</param>
/// <param name="FinalState">What it is when it opens.</param>
/// <param name="ChestSource">What it was given for.</param>
public sealed record ChestOffer(
    int CurrencyAmount, ArchetypeID[] Archetypes, ChestRewardStates OriginalState, ChestRewardStates FinalState, string? ChestSource);
