using vantrel.cards.archetypes;
using vrk.core.match;

namespace vantrel.match.emotes;

/// <summary>Players have six emotes, "emote1" to "emote6". Which text each one stands for belongs to the player.</summary>
public static class EmoteUtil
{
    /// <param name="slot">From 0.</param>
    public static string GetEmoteKey(int slot) => FormattableString.Invariant($"emote{slot + 1}");

    /// <summary>What a player says with one of their emotes.</summary>
    /// <returns>Null if they have no such emote, or there is no text for it.</returns>
    public static string? FindPhrase(EntityComponent? player, string emote) =>
        player?.GetAttribute(VantrelAttributes.EmotesOwned).Value?.GetValueOrDefault(emote) is { } key ? FindPhrase(key) : null;

    /// <summary>Players can say only what the game has a text for: not whatever another client sends.</summary>
    public static string? FindPhrase(string key) =>
        key.StartsWith("emote.", StringComparison.OrdinalIgnoreCase) && L.TryLocalize(key, out var phrase) ? phrase : null;
}
