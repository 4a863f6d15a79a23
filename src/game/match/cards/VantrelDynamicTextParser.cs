using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.match.state;
using vrk.core.attributes;
using vrk.core.match;
using vrk.core.ui.text;
using vrk.core.ui.text.nodes;

namespace vantrel.match.cards;

/// <summary>Also tells texts where in a match their card is.</summary>
public static class VantrelDynamicTextParser
{
    /// <inheritdoc cref="DynamicTextParser.ParseTokenToEntityValue"/>
    /// <param name="token">What the text names.</param>
    /// <param name="trackedAttributes">Gets every attribute that is read: the text changes with them.</param>
    /// <param name="definitions">All attributes that there are.</param>
    /// <param name="match">The match as the player sees it; null outside of one.</param>
    /// <param name="actual">The match as it is; null outside of one.</param>
    /// <param name="sources">Where attributes are looked for, first in what the text belongs to. The first value counts.</param>
    public static IValueNode ParseTokenToEntityValue(
        string token,
        ISet<BaseAttribute>? trackedAttributes,
        IAttributeDefinitions definitions,
        AnimationMatchData? match,
        VantrelEntities? actual,
        IReadOnlyList<IHasAttributes> sources)
    {
        if (match.Exists() && match.Entities is { } shown
            && actual is not null
            && sources is [EntityComponent entity, ..])
        {
            switch (token)
            {
                case "Stack" or "Player1Deck" or "Player2Deck" or "Player1Hand" or "Player2Hand" or "Player1Void" or "Player2Void":
                    return new LiteralValue(isIn(token, entity, shown) || isIn(token, entity, actual));
                case "OwnerHasTributeActive":
                    return new LiteralValue((object?)hasTribute(entity, shown, actual));
            }
        }

        return DynamicTextParser.ParseTokenToEntityValue(token, trackedAttributes, definitions, sources);
    }

    private static bool isIn(string place, EntityComponent entity, VantrelEntities match) =>
        match.All.TryGetValue(entity.EntityID, out var known)
        && (known.HasAncestor(place switch
        {
            "Stack" => match.Stack,
            "Player1Deck" => match.Player1.Deck,
            "Player2Deck" => match.Player2.Deck,
            "Player1Hand" => match.Player1.Hand,
            "Player2Hand" => match.Player2.Hand,
            "Player1Void" => match.Player1.Discard,
            _ => match.Player2.Discard,
        }) || (place == "Stack" && known.HasAncestor(match.Player1.PresentTwo)));

    private static bool? hasTribute(EntityComponent entity, VantrelEntities shown, VantrelEntities actual) =>
        entity.Composition is { } composition
        && EntityInPlayData.Get(composition)?.ControllingPlayer is { } player
        && (shown.All.TryGetValue(player, out var owner) || actual.All.TryGetValue(player, out owner))
            ? owner.GetAttribute(VantrelAttributes.TributeActive).Value
            : null;
}
