using vantrel.server.cards;
using vantrel.server.cards.rules;
using vantrel.server.matches.messages;

namespace vantrel.server.matches.telling;

/// <summary>The client's names for what is seen of spells and abilities. It needs a template for each.</summary>
internal static class Spectacle
{
    private const string plain = "plain";

    /// <summary>What flies to the targets, by the colour of the card.</summary>
    public static readonly string[] Projections = [.. Enum.GetValues<Color>().Select(nameOf), plain];

    /// <summary>What is seen of an effect that touches all units of a player, or of both.</summary>
    public const string Sweep = "sweep";

    /// <summary>Where an effect begins that gives a player power or influence: there, and not at its card.</summary>
    public const string Power = "power";

    /// <summary>What happens to the targets.</summary>
    public static readonly string[] Resolutions = ["damage", "heal", "raise", "lower", "stun", "silence", "kill", "return", "change"];

    public static AbilityStackEffects Of(Card card, Effect effect) =>
        new(effect.GivesPower ? Power : "", card.Colors is [var first, ..] ? nameOf(first) : plain, ResolutionOf(effect));

    /// <summary>Who is hit says so with a sound of their own.</summary>
    public static AbilitySoundFXValues SoundsOf(Card card, Effect effect, bool isFirst) =>
        new(
            isFirst && card.Colors is [var first, ..] ? $"spell/{nameOf(first)}" : "",
            "",
            ResolutionOf(effect) switch { "heal" => "match/heal", "raise" => "match/shield", _ => "" });

    /// <summary>Whether nobody wants it for their own.</summary>
    public static bool IsHarm(Effect effect) => ResolutionOf(effect) is "damage" or "lower" or "stun" or "silence" or "kill" or "return" or "change";

    private static string nameOf(Color color) => color.ToString().ToLowerInvariant();

    /// <summary>What happens to those whom it touches.</summary>
    public static string ResolutionOf(Effect effect) => effect switch
    {
        Effect.Damage or Effect.Fight => "damage",
        Effect.Give { Gift: { Strength: < 0 } or { Health: < 0 } } => "lower",
        Effect.Stun => "stun",
        Effect.Silence => "silence",
        Effect.Kill => "kill",
        Effect.Return => "return",
        Effect.TurnInto => "change",
        Effect.Gain { Resource: Resource.Health } => "heal",
        _ => "raise",
    };
}
