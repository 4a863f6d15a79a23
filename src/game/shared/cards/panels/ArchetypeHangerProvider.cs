/*
 * Appends panels from two sources: the children of the target's entity, then the archetypes that
 * its HangerData names. Either may be missing without stopping the other. HangerUtil sorts the
 * result by the numbers given here, and searches attached cards for panels of their own, because
 * they have both an entity and a card type.
 */
using vantrel.cards.archetypes;
using vantrel.cards.data;
using vantrel.data;
using vrk.core.archetypes;
using vrk.core.match;

namespace vantrel.cards.panels;

/// <summary>Shows the cards that are attached to a card, and those that it speaks of.</summary>
public sealed class ArchetypeHangerProvider : HangerProvider
{
    [Authored]
    private Color cursedColor;

    [Authored]
    private Color weaponColor;

    public override void GetHangers(DataComposition mozTarget, List<HangerEntry> hangers)
    {
        if (mozTarget.TryGetOne(out EntityComponent? entity))
        {
            foreach (var child in entity.Children)
            {
                // Only the first of several like children gets a panel: three equal ones give one
                // entry, and EqualAttachments writes their count on it.
                if (child.Composition is { } attached && attached.TryGetOne(out CardTypeData? type) && EqualAttachments.Of(child).First() == child)
                {
                    // Curses come first, then weapons, then the rest: -499, -498 and -497. A card
                    // that is both counts as a curse, as in colored.
                    var place = isCurse(type) ? 1 : isWeapon(type) ? 2 : 3;
                    hangers.Add(new HangerEntry(hangerPrefab, colored(attached), HangerEntry.Attachments + place));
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
            ? [.. named.Archetypes.SelectMany(plan => archetypes.TryGetArchetype(plan, out var known) && known.TryGetOne(out HangerData? made)
                ? made.Archetypes
                : []).Distinct()]
            : named.Archetypes;

        // Archetypes that can't be found are skipped but keep their number, so the third card gets
        // 4020 even if the second is unknown.
        for (var i = 0; i < spokenOf.Length; i++)
        {
            if (archetypes.TryGetArchetype(spokenOf[i], out var shown))
            {
                // Beside a premium card stand others of its kind.
                if (card?.IsPremium == true
                    && shown.GetAttribute(VantrelAttributes.PremiumID).Value is { } id
                    && archetypes.TryGetArchetype(id, out var premium))
                {
                    // Reached only if the premium archetype is found as well; otherwise the normal
                    // one is shown.
                    shown = premium;
                }

                hangers.Add(new HangerEntry(hangerPrefab, colored(shown.Composition!), HangerEntry.Card + (i * 10)));
            }
        }
    }

    private static bool isCurse(CardTypeData? card) =>
        card is not null && (card.HasSubtype(SubtypesUtil.CursedSubtype) || card.HasSubtype(SubtypesUtil.CurseSubtype));

    private static bool isWeapon(CardTypeData? card) => card?.HasSubtype(SubtypesUtil.WeaponSubtype) == true;

    /// <summary>The colour is the panel's alone.</summary>
    private DataComposition colored(DataComposition card) => card.TryGetOne<CardTypeData>() switch
    {
        var type when isCurse(type) => card.With(new BasicRenderColorData(cursedColor)),
        var type when isWeapon(type) => card.With(new BasicRenderColorData(weaponColor)),
        _ => card,
    };
}
