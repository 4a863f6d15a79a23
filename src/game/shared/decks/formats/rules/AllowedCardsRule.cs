using vantrel.cards.archetypes;
using vantrel.collection;
using vrk.core.archetypes;
using vrk.core.ids;
using static vantrel.decks.formats.DeckValidationErrors;

namespace vantrel.decks.formats.rules;

/// <summary>Only certain cards may be in the deck. A list that names one version of a card means all of them.</summary>
/// <param name="blacklist">Forbidden, whatever else is said.</param>
/// <param name="whitelist">Allowed, from whatever set.</param>
/// <param name="setFilters">All other cards have to be from one of these sets.</param>
public sealed class AllowedCardsRule(IEnumerable<ArchetypeID>? blacklist, IEnumerable<ArchetypeID>? whitelist, IEnumerable<WrappedID>? setFilters) : IDeckRule
{
    // Lists can have tens of thousands of cards.
    private readonly HashSet<ArchetypeID> forbidden = [.. blacklist ?? []];
    private readonly HashSet<ArchetypeID> allowed = [.. whitelist ?? []];
    private readonly HashSet<WrappedID> sets = [.. setFilters ?? []];

    public IReadOnlyCollection<ArchetypeID> ArchetypeIDBlacklist => forbidden;

    public IReadOnlyCollection<ArchetypeID> ArchetypeIDWhitelist => allowed;

    public IReadOnlySet<WrappedID> ValidSetFilters => sets;

    public bool Validate(IReadOnlyDictionary<ArchetypeID, int> counts, List<ValidationError> failures)
    {
        var archetypes = Archetypes.Find();

        foreach (var card in counts.Keys)
        {
            if (archetypes.TryGetArchetype(card, out var archetype) && !ValidateArchetype(archetype))
            {
                failures.Add(new ValidationError(ErrorCodes.WhitelistErrorCode, WhitelistErrorLocKey));
                return false;
            }
        }

        return true;
    }

    public bool ValidateArchetype(ArchetypeComponent archetype)
    {
        if (forbidden.Count + allowed.Count > 0)
        {
            var family = Finder.FindOrThrow<ArchetypeFamilyUtil>().GetArchetypeFamilySet(archetype.ArchetypeID);

            if (forbidden.Overlaps(family))
            {
                return false;
            }

            if (allowed.Overlaps(family))
            {
                return true;
            }
        }

        foreach (var set in sets)
        {
            if (SetUtil.SetFilterContainsArchetype(set, archetype))
            {
                return true;
            }
        }

        return false;
    }
}
