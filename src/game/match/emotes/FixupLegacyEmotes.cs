using System.Collections;
using vantrel.cards.archetypes;
using vantrel.prompts;
using vrk.core.account;

namespace vantrel.match.emotes;

/// <summary>
/// Gives players something to say who have nothing yet, or have chosen it when there was one place for each type. Whatever comes of it,
/// the player can go on.
/// </summary>
public sealed class FixupLegacyEmotes(AccountComponent account) : Command
{
    /// <summary>How long the server may take, in seconds.</summary>
    private const float patience = 10;

    protected override IEnumerator execute()
    {
        var owned = account.GetAttribute(VantrelAttributes.EmotesOwned).Value;

        if (owned is not null && !EmotesDataProvider.LegacyEmoteKeys.Any(owned.ContainsKey))
        {
            yield break;
        }

        var emotes = new Dictionary<string, string>();

        foreach (var (slot, legacyKey) in EmotesDataProvider.LegacyEmoteKeys.Index())
        {
            var key = EmotesDataProvider.GetEmoteKey(slot);
            var chosen = owned is null ? EmotesDataProvider.GetLegacySavedEmote(legacyKey) : owned.GetValueOrDefault(key) ?? owned.GetValueOrDefault(legacyKey);
            emotes[key] = string.IsNullOrEmpty(chosen) ? EmotesDataProvider.GetFirstEmote(legacyKey) : chosen;
        }

        var saving = new SaveEmotes(emotes).InterruptAfter(patience);
        yield return saving;

        if (saving.Status is { Failed: true, Exception: var reason })
        {
            yield return new DisplayVantrelPrompt(VantrelModalScope.Session, new OkPrompt(reason?.Message ?? SaveEmotes.SaveEmotesFailed));
        }
    }
}
