namespace vantrel.match.hud;

/// <summary>The one that warns the player themselves. Others ask it whether they are about to run out of time.</summary>
public sealed class PlayerAvatarTurnTimerAnimator : TimerAnimator;
