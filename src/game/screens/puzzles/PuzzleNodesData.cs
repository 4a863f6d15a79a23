using vantrel.campaigns.nodes;

namespace vantrel.puzzles;

/// <summary>The puzzles of a collection.</summary>
public sealed class PuzzleNodesData : AdvancedCampaignNodeData;
