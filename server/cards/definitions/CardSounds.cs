/*
 * Chooses a card's sounds by its kind, strength and colours. CardDefinition sends the record as
 * one attribute, in which clients find the sounds by their JSON names.
 */
using System.Text.Json.Serialization;

namespace vantrel.server.cards.definitions;

/// <summary>What players hear of a card, by the client's names of its sounds; null for nothing.</summary>
internal sealed record CardSounds(
    [property: JsonPropertyName("ComeIntoPlay")] string? ComeIntoPlay,
    [property: JsonPropertyName("OnDraw")] string OnDraw,
    [property: JsonPropertyName("OnAttack")] string? OnAttack,
    [property: JsonPropertyName("OnHit")] string? OnHit,
    [property: JsonPropertyName("OnDeath")] string? OnDeath)
{
    /// <summary>From this strength on a blow sounds heavy.</summary>
    private const int heavy = 5;

    public static CardSounds Of(Card card)
    {
        // Only these get a sound for attacking: at strength 4 it is the light one, from 5 on the
        // heavy one.
        var fights = card.IsUnit || card.Kind == CardKind.RelicWeapon;
        return new CardSounds(
            ComeIntoPlay: card.Kind == CardKind.Spell ? castingOf(card) : "card/play",
            OnDraw: "card/draw",
            OnAttack: !fights ? null : card.Strength >= heavy ? "match/hit-heavy" : "match/hit-light",
            OnHit: card.IsUnit ? "match/hit-light" : card.Kind is CardKind.RelicWeapon or CardKind.Site ? "match/shield" : null,
            OnDeath: card.Kind is CardKind.Spell or CardKind.Power ? null : "match/death");
    }

    /// <summary>
    /// The first colour alone decides, so a spell of Fire and Time sounds of fire. A spell without
    /// colours sounds like other cards being played.
    /// </summary>
    private static string castingOf(Card spell) => spell.Colors switch
    {
        [Color.Fire, ..] => "spell/fire",
        [Color.Time, ..] => "spell/time",
        [Color.Justice, ..] => "spell/justice",
        [Color.Primal, ..] => "spell/primal",
        [Color.Shadow, ..] => "spell/shadow",
        _ => "card/play",
    };
}
