using System.Collections;
using System.Globalization;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.match.state;
using vantrel.preferences;
using vrk.core.account;
using vrk.core.archetypes;
using vrk.core.collection;
using vrk.core.data;

namespace vantrel.match.emotes;

/// <summary>
/// All emotes that there are, by their types. Players say them from six places, "emote1" to "emote6", and their account keeps which text
/// each place stands for.
/// </summary>
public sealed class EmotesDataProvider : MapProvider<string, List<ArchetypeComponent>>
{
    /// <summary>What the places were called when each was for one type, in their order.</summary>
    public static readonly IReadOnlyList<string> LegacyEmoteKeys = ["WellPlayed", "Greet", "Thanks", "Curse", "Oops", "Taunt"];

    private const string emoteKey = "emote";

    /// <summary>Whether the player has anything to say in the match that is shown.</summary>
    public static bool HasPlaymatPhrases => Enumerable.Range(0, LegacyEmoteKeys.Count).Any(static slot => FindPlaymatPhrase(slot) is not null);

    /// <summary>In the order in which the first emote of each was met.</summary>
    public IReadOnlyList<string> EmoteTypes { get; private set; } = [];

    /// <summary>What a speech bubble looks like whose words are no emote.</summary>
    public static DataComposition GetGenericEmoteDataComposition() => new(new BasicColorsData(Colors.Colorless));

    /// <param name="slot">From 0.</param>
    public static string GetEmoteKey(int slot) => string.Create(CultureInfo.InvariantCulture, $"{emoteKey}{slot + 1}");

    /// <returns>From 0; -1 if the key belongs to no place.</returns>
    public static int GetEmoteSlotIndexFromKey(string key)
    {
        if (key.Length <= emoteKey.Length)
        {
            Log.Error($"Trying to parse slot index from invalid emote key {key}.");
        }
        else if (int.TryParse(key.AsSpan(emoteKey.Length), CultureInfo.InvariantCulture, out var number))
        {
            return number - 1;
        }
        else
        {
            Log.Error($"Failed to parse slot index from emote key {key}.");
        }

        return -1;
    }

    /// <summary>What the player has chosen for one of the old places, in a setting of their account.</summary>
    /// <returns>The key of a text.</returns>
    public static string GetLegacySavedEmote(string legacyKey)
    {
        int choice = legacyKey switch
        {
            "WellPlayed" => Prefs.Instance.WellPlayedEmoteIndex,
            "Greet" => Prefs.Instance.GreetEmoteIndex,
            "Thanks" => Prefs.Instance.ThanksEmoteIndex,
            "Curse" => Prefs.Instance.CurseEmoteIndex,
            "Oops" => Prefs.Instance.OopsEmoteIndex,
            "Taunt" => Prefs.Instance.TauntEmoteIndex,
            _ => 0,
        };

        return GetFirstEmote(legacyKey) + (choice is 0 or 1 ? "" : choice.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>The emote that all players have for one of the old places.</summary>
    public static string GetFirstEmote(string legacyKey) => $"emote.{legacyKey.ToLowerInvariant()}";

    /// <summary>What the player's account says from a place.</summary>
    /// <returns>The key of a text; empty if there is none.</returns>
    public static string GetSavedEmoteLocKey(int slot) =>
        AccountProvider.Find().Account.GetAttribute(VantrelAttributes.EmotesOwned).Value?.GetValueOrDefault(GetEmoteKey(slot)) ?? "";

    /// <summary>What the player says from a place in the match that is shown.</summary>
    /// <returns>Null if there is nothing.</returns>
    public static string? FindPlaymatPhrase(int slot) =>
        EmoteUtil.FindPhrase(AnimationMatchData.Find().Player1Entity, GetEmoteKey(slot));

    public List<ArchetypeComponent> GetOwnedEmotesForType(string type)
    {
        var collection = Finder.FindOrThrow<Collection>();
        return All.TryGetValue(type, out var emotes) ? emotes.FindAll(emote => collection.GetTotalCount(emote.ArchetypeID) > 0) : [];
    }

    /// <returns>Null if no emote says this.</returns>
    public ArchetypeComponent? GetEmoteForLocKey(string key) =>
        EmoteTypes.SelectMany(type => All[type]).FirstOrDefault(emote => emote.GetAttribute(VantrelAttributes.EmoteLoc).Value?.ID == key);

    protected override void OnStarted() => StartTask(build());

    private IEnumerator build()
    {
        var archetypes = Archetypes.Find();

        while (!archetypes.Initialized)
        {
            yield return null;
        }

        var emotes = new OrderedDictionary<string, List<ArchetypeComponent>>();

        foreach (var emote in archetypes.All.Values.Where(static archetype => archetype.GetAttribute(VantrelAttributes.CardType).Value == CardTypes.Emote))
        {
            if (emote.GetAttribute(VantrelAttributes.EmoteType).Value is not { } type)
            {
                Log.Error($"Emote archetype {emote.ArchetypeID} does not have an emote type.");
            }
            else if (emotes.TryGetValue(type, out var others))
            {
                others.Add(emote);
            }
            else
            {
                emotes.Add(type, [emote]);
            }
        }

        EmoteTypes = [.. emotes.Keys];
        Initialize(emotes.ToDictionary(
            static type => type.Key,
            static type => type.Value.OrderBy(static emote => emote.GetAttribute(VantrelAttributes.ProductSortOrder).Value ?? 0).ToList()));
    }
}
