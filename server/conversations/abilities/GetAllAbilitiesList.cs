using vantrel.server.cards.definitions;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.conversations.cachedData;

namespace vantrel.server.conversations.abilities;

/// <summary>Asks for the abilities that cards have.</summary>
internal sealed class GetAllAbilitiesList : CachedDataRequest
{
    private const string type = "AbilityDefinitions";

    protected override DataSet Data { get; } = new(type);

    /// <summary>A group for each set of cards.</summary>
    public static DataSet DataOf(IEnumerable<AbilityDefinition> abilities) => new(type,
    [
        .. abilities.GroupBy(ability => ability.Set)
            .Select(set => ($"set {set.Key}", (object)new AllAbilitiesFound([.. set.Select(ability => new object[] { ability.ID, ability.Attributes })]))),
    ]);

    protected override DataSet DataIn(ContentSet content) => content.Get<Edition>().Abilities;
}

/// <param name="Abilities">Pairs of an identifier and the attributes.</param>
internal sealed record AllAbilitiesFound(object[][] Abilities);
