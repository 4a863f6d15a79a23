namespace vantrel.match.hud;

/// <summary>The one that warns the player himself. Others ask it whether he is about to run out of time.</summary>
public sealed class PlayerAvatarTurnTimerAnimator : TimerAnimator;
