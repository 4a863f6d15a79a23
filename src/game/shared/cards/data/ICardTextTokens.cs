using vrk.core.attributes;
using vrk.core.match;
using vrk.core.ui.text.nodes;

namespace vantrel.cards.data;

/// <summary>Knows what the words in card texts stand for while a match runs. A service that only a match has.</summary>
public interface ICardTextTokens
{
    /// <param name="token">What the text names.</param>
    /// <param name="trackedAttributes">Gets every attribute that is read: the text changes with them.</param>
    /// <param name="sources">Where attributes are looked for, first in what the text belongs to. The first value counts.</param>
    IValueNode ParseToken(string token, ISet<BaseAttribute> trackedAttributes, IReadOnlyList<IHasAttributes> sources);

    /// <summary>Whether a card belongs to the other player, whose secrets aren't for this one. Observers have no other player.</summary>
    bool IsOpponents(EntityComponent card);
}
