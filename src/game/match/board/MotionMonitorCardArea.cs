namespace vantrel.match.board;

/// <summary>Only knows whether the cards of a place have arrived.</summary>
public sealed class MotionMonitorCardArea : CardArea;
