/*
 * Turns the ability IDs in a card's attributes into abilities by looking them up in the provider,
 * and hands out their texts. Nothing is stored: each loop over Abilities repeats the lookup, so
 * results can differ once the provider is initialized.
 */
using System.Diagnostics.CodeAnalysis;
using vantrel.cards.archetypes;
using vrk.core.abilities;
using vrk.core.attributes;
using vrk.core.match;

namespace vantrel.cards.data;

/// <summary>The abilities that are printed on a card.</summary>
public sealed class NonMatchCardText(ReadOnlyAttributes attributes) : ITextLookupSource
{
    /// <summary>
    /// The provider counts only once it is initialized. Until then findAbilities may still set it,
    /// so its result is checked rather than the variable.
    /// </summary>
    public ulong AbilityListVersion => abilityDefs.Version + Versions.Of(findAbilities(out var provider) ? provider : null);

    /// <summary>Without those that the game doesn't know, and none until the definitions are loaded.</summary>
    public IEnumerable<AbilityComponent> Abilities
    {
        get
        {
            if (abilityDefs.Value is not { Length: > 0 } ids || !findAbilities(out var provider))
            {
                yield break;
            }

            foreach (var id in ids)
            {
                // Unknown IDs are skipped and the order is kept: A, B, C without a known B gives
                // A, C.
                if (provider.All.TryGetValue(id, out var ability))
                {
                    yield return ability;
                }
            }
        }
    }

    private Attribute<AbilityID[]> abilityDefs => attributes.GetAttribute(VantrelAttributes.AbilityDefs);

    public void GetAbilityTexts(List<Attribute<LocalizableText>> texts, List<IHasAttributes> holders)
    {
        foreach (var ability in Abilities)
        {
            // Both lists grow together, so a text and its holder share an index if the lists start
            // equally long.
            texts.Add(ability.GetAttribute(VantrelAttributes.GameText));
            holders.Add(ability);
        }
    }

    /// <summary>False until the definitions are loaded.</summary>
    private static bool findAbilities([NotNullWhen(true)] out AbilitiesProvider? provider) =>
        Finder.TryFind(out provider) && provider.Initialized;
}
