using vantrel.cards.archetypes;
using vantrel.cards.data;
using vrk.core.archetypes;
using vrk.core.match;

namespace vantrel.cards.panels;

/// <summary>Shows the cards that are attached to a card, and those that it speaks of.</summary>
public sealed class ArchetypeHangerProvider : HangerProvider
{
    public override void GetHangers(DataComposition mozTarget, List<HangerEntry> hangers)
    {
        if (mozTarget.TryGetOne(out EntityComponent? entity))
        {
            foreach (var child in entity.Children)
            {
                if (child.Composition is { } attached && attached.TryGetOne(out CardTypeData? type) && EqualAttachments.Of(child).First() == child)
                {
                    var place = type.HasSubtype(SubtypesUtil.CursedSubtype) ? 1 : type.HasSubtype(SubtypesUtil.WeaponSubtype) ? 2 : 3;
                    hangers.Add(new HangerEntry(hangerPrefab, attached, HangerEntry.Attachments + place));
                }
            }
        }

        var card = mozTarget.TryGetOne<CardTypeData>();

        if (!mozTarget.TryGetOne(out HangerData? named) || !Finder.TryFind(out Archetypes? archetypes))
        {
            return;
        }

        // Those of a site are its plans, which stand on it, but not what they make.
        var spokenOf = card?.CardType == CardTypes.CardTypeA
            ? [.. named.Archetypes.SelectMany(plan => archetypes.TryGetArchetype(plan, out var known) && known.TryGetOne(out HangerData? made) ? made.Archetypes : []).Distinct()]
            : named.Archetypes;

        for (var i = 0; i < spokenOf.Length; i++)
        {
            if (archetypes.TryGetArchetype(spokenOf[i], out var shown))
            {
                // Beside a premium card stand others of its kind.
                if (card?.IsPremium == true && shown.GetAttribute(VantrelAttributes.PremiumID).Value is { } id && archetypes.TryGetArchetype(id, out var premium))
                {
                    shown = premium;
                }

                hangers.Add(new HangerEntry(hangerPrefab, shown.Composition!, HangerEntry.Card + (i * 10)));
            }
        }
    }
}
