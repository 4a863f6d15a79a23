using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.cards;
using vantrel.prefabs;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.services;
using vrk.core.ui.text.nodes;

namespace vantrel.match.state;

/// <summary>The match as the player sees it, which lags behind what has happened.</summary>
public sealed class AnimationMatchData : Component, ICardTextTokens, IContextTag
{
    /// <summary>Null until the match is known.</summary>
    public VantrelEntities? Entities { get; set; }

    /// <summary>The player of this client, or the one whose side an observer is on.</summary>
    public EntityComponent? Player1Entity { get; set; }

    public EntityComponent? Player2Entity { get; set; }

    /// <summary>What waits on the stack.</summary>
    public StackEffects StackEffects { get; set; } = new();

    /// <summary>Whether the player only looks on.</summary>
    public bool Observing { get; set; }

    /// <summary>What a special match is called.</summary>
    string IContextTag.ContextTag => Entities?.Playmat?.GetAttribute(VantrelAttributes.SpecialGameDescription).Value ?? "";

    IValueNode ICardTextTokens.ParseToken(string token, ISet<BaseAttribute> trackedAttributes, IReadOnlyList<IHasAttributes> sources) =>
        VantrelDynamicTextParser.ParseTokenToEntityValue(
            token, trackedAttributes, VantrelAttributes.Definitions, this, Finder.TryFind<MatchQueues>(), sources);

    bool ICardTextTokens.IsOpponents(EntityComponent card) => !Observing && card.OwningPlayerID == Player2Entity?.OwningPlayerID;
}
