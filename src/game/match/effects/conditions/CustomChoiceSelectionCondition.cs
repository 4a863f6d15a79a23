/*
 * Looks the entity up among the choices of the current offer, then applies up to two authored
 * filters: one on the option's preference, one on the type of the card that asks. Without an offer
 * of this kind, or if the entity isn't in it, the answer is false. OnStarted has to run before the
 * first question, as it fetches the selection and the match.
 */
using vantrel.cards;
using vantrel.match.state;
using vantrel.match.views;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.core.match.selection.messages;

namespace vantrel.match.effects.conditions;

/// <summary>Whether it is one of the options that an ability gives the player.</summary>
public sealed class CustomChoiceSelectionCondition : EffectCondition
{
    [Authored]
    private bool requireTargetPreference;

    /// <summary>What the server thinks of the option.</summary>
    [Authored]
    private TargetPreference targetPreferenceRequirement;

    [Authored]
    private bool requireSourceCardType;

    /// <summary>What the card is whose ability asks.</summary>
    [Authored]
    private CardTypes sourceCardTypeRequirement;

    private Selection selection = null!;
    private AnimationMatchData match = null!;

    /// <summary>
    /// Preferences are matched by index: with three choices and two preferences, the third option
    /// fails that filter instead of reading past the end. An offer without a source fails the type
    /// filter.
    /// </summary>
    public override bool Applies(EntityComponent entity, VantrelMatchConfiguration config) =>
        selection.CurrentOffer is IDetailedCustomChoice offer
        && indexOf(entity.EntityID, offer) is >= 0 and var index
        && (!requireTargetPreference || (index < offer.ChoicePreferences.Count && offer.ChoicePreferences[index] == targetPreferenceRequirement))
        && (!requireSourceCardType
            || (offer.SourceEntity is { } source && CardUtil.CardType(match.Entities?.Find(source)) == sourceCardTypeRequirement));

    protected override void OnStarted() => (selection, match) = (Selection.Get(), AnimationMatchData.Find());

    private static int indexOf(EntityID entity, IDetailedCustomChoice offer)
    {
        for (var i = 0; i < offer.Choices.Count; i++)
        {
            if (offer.Choices[i].EntityID == entity)
            {
                return i;
            }
        }

        return -1;
    }
}
