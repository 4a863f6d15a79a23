using System.Diagnostics.CodeAnalysis;
using vantrel.cards;
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.match;

namespace vantrel.match;

/// <summary>Tells what the things of a match are, by what the server calls them.</summary>
public static class EntityUtil
{
    public const string PlayAreaClass = "com.brenholtcraft.game.core.PlayArea";
    public const string VantrelPlayAreaClass = "com.brenholtcraft.vantrel.rules.entities.VantrelPlayArea";
    public const string PlayerClass = "com.brenholtcraft.vantrel.rules.entities.VantrelPlayerEntity";
    public const string PlaymatClass = "com.brenholtcraft.vantrel.rules.entities.VantrelPlayMat";
    public const string PlaymatCard = "com.brenholtcraft.vantrel.rules.entities.Playable";
    public const string AbilityEntity = "com.brenholtcraft.vantrel.rules.entities.AbilityDefinitionEntity";
    public const string LocationEntity = "com.brenholtcraft.vantrel.rules.entities.Location";
    public const string DistrictEntity = "com.brenholtcraft.vantrel.rules.entities.District";

    // The names of places.
    public const string DECK = "deck";
    public const string DISCARD = "discard";
    public const string HAND = "hand";
    public const string FIELD = "field";
    public const string POWERPILE = "manaPile";
    public const string REMOVEFROMGAME = "removeFromGamePile";
    public const string MARKET = "conjurePile";
    public const string PRESENTONE = "presentationOne";
    public const string PRESENTTWO = "presentationTwo";
    public const string PRESENTDRAW = "presentDraw";
    public const string OVERFLOW = "overflowArea";
    public const string STACK = "stack";
    public const string MULLIGAN = "mulliganPile";
    public const string KEYWORDIMARKER = "keywordIMarker";
    public const string PRESENTSCOUT = "presentScout";

    public static bool IsPlayer([NotNullWhen(true)] EntityComponent? entity) => entity?.EntityName == PlayerClass;

    public static bool IsAbility([NotNullWhen(true)] EntityComponent? entity) => entity?.EntityName == AbilityEntity;

    public static bool IsCard([NotNullWhen(true)] EntityComponent? entity) => entity?.EntityName is PlaymatCard or LocationEntity or DistrictEntity;

    /// <summary>Whether cards lie in it, and aren't attached to it.</summary>
    public static bool IsPile([NotNullWhen(true)] EntityComponent? entity) =>
        entity?.EntityName is PlayAreaClass or VantrelPlayAreaClass or PlaymatClass;

    public static bool IsHand([NotNullWhen(true)] EntityComponent? entity) => isArea(entity, HAND);

    public static bool IsField([NotNullWhen(true)] EntityComponent? entity) => isArea(entity, FIELD);

    public static bool IsDiscard([NotNullWhen(true)] EntityComponent? entity) => isArea(entity, DISCARD);

    public static bool IsPresentOne([NotNullWhen(true)] EntityComponent? entity) => isArea(entity, PRESENTONE);

    public static bool IsPresentTwo([NotNullWhen(true)] EntityComponent? entity) => isArea(entity, PRESENTTWO);

    public static bool IsStack([NotNullWhen(true)] EntityComponent? entity) => isArea(entity, STACK);

    /// <summary>Whether a player has a weapon to attack with.</summary>
    public static bool HasRelicWeapon(EntityComponent? player)
    {
        for (var i = 0; i < player?.Children.Count; i++)
        {
            if (player.Children[i].TryGetOne<CardTypeData>() is { } card
                && card.HasSubtype(SubtypesUtil.RelicSubtype)
                && card.HasSubtype(SubtypesUtil.WeaponSubtype))
            {
                return true;
            }
        }

        return false;
    }

    /// <summary>Whether a player is given a turn beyond the usual ones.</summary>
    public static bool HasExtraTurn(EntityComponent? player) => player?.TryGetOne<HangerData>()?.KeywordsAndGameTerms.Contains("ExtraTurn") == true;

    /// <summary>Whether it hides its name and its numbers from the opponent.</summary>
    public static bool IsInvisible([NotNullWhen(true)] EntityComponent? entity) =>
        entity?.Composition?.TryGetOne<InvisibilityData>()?.IsInvisible == true;

    /// <summary>Whether it is on a player's side. Players themselves are on their own.</summary>
    public static bool ControlledBy(EntityComponent? entity, EntityComponent? player) =>
        player is not null && entity?.Composition?.TryGetOne<EntityInPlayData>()?.ControllingPlayer == player.EntityID;

    /// <summary>How many cards lie in a pile. Of some the server only tells the number.</summary>
    public static int CountCards(EntityComponent pile) => pile.GetAttribute(VantrelAttributes.NumChildren).Value ?? pile.Children.Count;

    /// <summary>By which name the server knows a place. Cards may have one too, which is no place's; null for all else.</summary>
    public static string? AreaOf(EntityComponent? entity) =>
        entity?.EntityName is PlayAreaClass or VantrelPlayAreaClass or PlaymatCard ? entity.GetAttribute(VantrelAttributes.Name).Value?.ID : null;

    private static bool isArea([NotNullWhen(true)] EntityComponent? entity, string area) => entity is not null && AreaOf(entity) == area;
}
