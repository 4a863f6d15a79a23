namespace vantrel.quests;

/// <summary>Another day of the game has begun while the player is here, and the server has told what it brings. Listeners find it at the session.</summary>
public sealed class NewDay : VRKEvent;
