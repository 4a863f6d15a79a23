using vantrel.server.cards.definitions;
using vantrel.server.cards.live;
using vantrel.server.content;
using vantrel.server.conversations.cachedData;

namespace vantrel.server.conversations.abilities;

/// <summary>Asks for the abilities that cards have.</summary>
internal sealed class GetAllAbilitiesList() : CachedDataRequest("AbilityDefinitions")
{
    /// <summary>One for each set of cards.</summary>
    protected override IEnumerable<(string Name, object Data)> GroupsIn(ContentSet content) => content.Get<Edition>().Definitions.Abilities
        .GroupBy(static ability => ability.Set)
        .Select(static set =>
            ($"set {set.Key}", (object)new AllAbilitiesFound([.. set.Select(static ability => new object[] { ability.ID, ability.Attributes })])));
}

/// <param name="Abilities">Pairs of an identifier and the attributes.</param>
internal sealed record AllAbilitiesFound(object[][] Abilities);
