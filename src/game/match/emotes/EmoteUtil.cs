using vantrel.cards.archetypes;
using vrk.core.match;

namespace vantrel.match.emotes;

/// <summary>Finds the words of emotes.</summary>
public static class EmoteUtil
{
    /// <summary>What a player says with one of their emotes.</summary>
    /// <returns>Null if they have no such emote, or there is no text for it.</returns>
    public static string? FindPhrase(EntityComponent? player, string emote) => FindKey(player, emote) is { } key ? FindPhrase(key) : null;

    /// <returns>The key of what a player says with one of their emotes; null if they have no such emote.</returns>
    public static string? FindKey(EntityComponent? player, string emote) =>
        player?.GetAttribute(VantrelAttributes.EmotesOwned).Value?.GetValueOrDefault(emote);

    /// <summary>Players can say only what the game has a text for: not whatever another client sends.</summary>
    public static string? FindPhrase(string key) =>
        key.StartsWith("emote.", StringComparison.OrdinalIgnoreCase) && L.TryLocalize(key, out var phrase) ? phrase : null;

    /// <summary>The first words of a phrase, until they are longer than this.</summary>
    public static string TruncatedString(string phrase, int truncateLabelSize)
    {
        var words = phrase.Split(' ');
        var shortened = words[0];

        for (var i = 1; i < words.Length && shortened.Length <= truncateLabelSize; i++)
        {
            shortened += $" {words[i]}";
        }

        return shortened.Length == phrase.Length ? phrase : $"{shortened}...";
    }
}
