using System.ComponentModel;
using System.Diagnostics.CodeAnalysis;
using System.Text.RegularExpressions;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.store;
using vrk.core.archetypes;
using vrk.core.data;
using vrk.core.match;
using vrk.core.match.commands;
using vrk.core.match.selection.messages;

namespace vantrel.util;

/// <summary>Small answers that many features need.</summary>
public static class VantrelExtensions
{
    /// <summary>What a game is played for, by the options that the server gave it.</summary>
    public static GameModes GetGameMode(this IReadOnlyDictionary<string, string>? gameOptions) =>
        gameOptions?.GetValueOrDefault("ClientGameMode") switch
        {
            "Campaign" => GameModes.Campaign,
            "Draft" => GameModes.Draft,
            "Forge" => GameModes.Forge,
            "Survival" => GameModes.Gauntlet,
            "Demo" => GameModes.Demo,
            "FriendChallenge" => GameModes.Challenge,
            "MicroCampaign" => GameModes.Story,
            "Event" => GameModes.Event,
            "Puzzle" => GameModes.Puzzle,
            "SpectatedGame" => GameModes.SpectatedGame,
            "Crucible" => GameModes.Crucible,
            "ChapterBattle" => GameModes.ChapterBattle,
            "Versus" => gameOptions.GetValueOrDefault("GameModeDetails") switch
            {
                "Casual" => GameModes.Casual,
                "Expedition" => GameModes.Expedition,
                _ => GameModes.Ranked,
            },
            _ => GameModes.None,
        };

    /// <summary>Whether players play against each other.</summary>
    /// <exception cref="InvalidEnumArgumentException">The mode says nothing about that.</exception>
    public static bool IsPVP(this GameModes mode) => mode switch
    {
        GameModes.Casual or GameModes.Draft or GameModes.Ranked or GameModes.Challenge or GameModes.Event or GameModes.Expedition => true,
        GameModes.Campaign or GameModes.Forge or GameModes.Gauntlet or GameModes.Demo => false,
        GameModes.Story or GameModes.Puzzle or GameModes.Crucible or GameModes.ChapterBattle => false,
        _ => throw new InvalidEnumArgumentException(mode.ToString()),
    };

    /// <inheritdoc cref="IsPVP"/>
    /// <summary>Whether the computer plays against the player.</summary>
    public static bool IsPVE(this GameModes mode) => !mode.IsPVP();

    public static int Compare(MatchHint a, MatchHint b) => GetCompareValue(a).CompareTo(GetCompareValue(b));

    public static int Compare(TargetStrength a, TargetStrength b) => GetCompareValue(a).CompareTo(GetCompareValue(b));

    /// <summary>Higher ones are to be offered first.</summary>
    public static int GetCompareValue(MatchHint hintType) => hintType switch
    {
        MatchHint.NONE => 0,
        MatchHint.Unselect => 1,
        MatchHint.Select => 2,
        _ => throw new ArgumentOutOfRangeException(nameof(hintType)),
    };

    /// <inheritdoc cref="GetCompareValue(MatchHint)"/>
    public static int GetCompareValue(TargetStrength hintStrength) => hintStrength switch
    {
        TargetStrength.CanAutoSelect => -1,
        TargetStrength.Negative => 0,
        TargetStrength.Depleted => 1,
        TargetStrength.Weak => 2,
        TargetStrength.Strong or TargetStrength.Any => 3,
        TargetStrength.Super => 4,
        TargetStrength.Enhanced => 5,
        TargetStrength.Forced or TargetStrength.ForcedAttacker => 6,
        _ => throw new ArgumentOutOfRangeException(nameof(hintStrength)),
    };

    /// <summary>Reads the effect that an attack or a defence names; null if it names none.</summary>
    public static CombatEffectType? GetCombatEffectType(string? effectType) =>
        string.IsNullOrEmpty(effectType) ? null : EnumUtil.Parse<CombatEffectType>(effectType);

    public static bool IsChest(this Archetypes archetypes, ArchetypeID id) =>
        archetypes.TryGetArchetype(id, out var archetype) && archetype.TryGetOne<ProductData>()?.ProductType == ProductTypes.Trophy;

    public static bool IsEmptyGUID(this EntityID id) => (Guid)id == Guid.Empty;

    /// <summary>The mark-up for the colour's picture within a text.</summary>
    public static string GetFactionIconString(this Colors color) => $"<img=TextIcons/{color}Icon/>";

    /// <summary>
    /// Finds a card by what a player typed: its words have to come up in the card's name in that order. The shortest name is
    /// taken for the one that was meant, and then the rarest card.
    /// </summary>
    /// <param name="archetypes">All cards.</param>
    /// <param name="typedName">What the player typed.</param>
    /// <param name="id">The card, if one was found.</param>
    /// <param name="excludeSpecialRarity">Leaves out cards that only come up in matches.</param>
    public static bool TryParseArchetypeName(
        this Archetypes archetypes, string typedName, [NotNullWhen(true)] out ArchetypeID? id, bool excludeSpecialRarity = false)
    {
        var pattern = new Regex(
            string.Join(".+", typedName.Split(' ').Select(Regex.Escape)), RegexOptions.IgnoreCase | RegexOptions.CultureInvariant);

        id = archetypes.GetArchetypesWithMatchingAttribute(
                VantrelAttributes.CardType, CardTypes.Power, CardTypes.Unit, CardTypes.Spell, CardTypes.Item, CardTypes.CardTypeA)
            .Where(card => isMeant(card.GetOne<CardTypeData>(), excludeSpecialRarity))
            .Select(static card => (Card: card, Name: card.TryGetOne<NameData>()?.Name ?? ""))
            .Where(candidate => pattern.IsMatch(candidate.Name))
            .OrderBy(static candidate => candidate.Name.Length)
            .ThenByDescending(static candidate => candidate.Card.GetOne<CardTypeData>().Rarity)
            .FirstOrDefault().Card?.ArchetypeID;
        return id is not null;
    }

    /// <summary>Finds the first command of that type, within sequences first; null if there is none.</summary>
    public static T? FindCommandRecursive<T>(this IEnumerable<Command> commands)
        where T : Command
    {
        foreach (var command in commands)
        {
            if (((command as SequenceCommand)?.Sequence.FindCommandRecursive<T>() ?? command as T) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    private static bool isMeant(CardTypeData type, bool excludeSpecialRarity) =>
        !type.IsPremium && (!excludeSpecialRarity || type.Rarity != Rarities.Special || type.IsFreeMana);
}
