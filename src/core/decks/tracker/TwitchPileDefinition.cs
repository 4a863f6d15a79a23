namespace vrk.core.decks.tracker;

/// <summary>As what viewers see a pile.</summary>
/// <param name="PileName">Its name for them. Several piles can have the same one.</param>
/// <param name="DisplayMode">Which of its numbers they see.</param>
public readonly record struct TwitchPileDefinition(string PileName, DeckDisplayMode DisplayMode);
