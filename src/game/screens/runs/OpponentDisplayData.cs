using vantrel.campaigns.nodes;

namespace vantrel.runs;

/// <summary>An opponent of a run.</summary>
/// <param name="RoundNumber">As players read it.</param>
/// <param name="LossCount">How often they have beaten the player.</param>
public sealed record OpponentDisplayData(OpponentStatus Status, LocalizableText? Name, string? Image, int RoundNumber, int LossCount);
