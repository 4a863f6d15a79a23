using vantrel.cards.archetypes;
using vantrel.match;
using vrk.core.match;

namespace vantrel.cards.data;

/// <summary>How far a site in a match has come with its plans. The last one is its reward, which comes after the others.</summary>
public readonly record struct SitePlans(EntityComponent Site, EntityComponent Ability, UsedOptionsData Used)
{
    /// <summary>With the last one.</summary>
    public int Count => (Site.GetAttribute(VantrelAttributes.ReferencedArchetypeIDs).Value?.Length ?? 0) + 1;

    public ulong Version =>
        Versions.Of(Ability) + Site.Version + Site.GetAttribute(VantrelAttributes.ReferencedArchetypeIDs).Version
        + Used.Version + Ability.GetAttribute(VantrelAttributes.AgendasCompleted).Version;

    private bool isComplete => Ability.GetAttribute(VantrelAttributes.AgendasCompleted).Value == 1;

    /// <summary>Null for what is no site, or has nothing to plan.</summary>
    public static SitePlans? Of(DataComposition card)
    {
        if (card.TryGetOne<CardTypeData>()?.CardType != CardTypes.CardTypeA || !card.TryGetOne(out EntityComponent? site))
        {
            return null;
        }

        foreach (var child in site.Children)
        {
            if (EntityUtil.IsAbility(child) && child.TryGetOne(out UsedOptionsData? used) && used.HasUsableData)
            {
                return new SitePlans(site, child, used);
            }
        }

        return null;
    }

    /// <summary>The icon of a plan: lit when it is done, with a ring if it is the next.</summary>
    public string LampOf(int plan) => IsDone(plan) ? "lamp-lit" : IsNext(plan) ? "lamp-next" : "lamp-out";

    public bool IsDone(int plan) => isComplete || Used.GetOptionValue(plan);

    /// <summary>Whether all plans before it are done, but not this one.</summary>
    public bool IsNext(int plan)
    {
        var first = 0;

        while (first < plan && IsDone(first))
        {
            first++;
        }

        return first == plan && !IsDone(plan);
    }
}
