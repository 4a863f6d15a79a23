/*
 * Stuns units by a count of turns that depends on whose turn it is, and takes them out of the
 * current attack.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.fights;
using vantrel.server.matches.state;

namespace vantrel.server.matches.effects;

/// <summary>Until the end of the owner's next turn, which is not the one that is going on.</summary>
internal sealed class Stun : TouchEach<Effect.Stun>
{
    /// <summary>
    /// Also lost on a unit already stunned for at least as long as this would last.
    /// </summary>
    public override bool IsLostOn(Match match, CardInPlay card) => card.Keywords.Has(Keywords.Endurance) || card.StunnedTurns >= turnsFor(match, card);

    protected override Target TargetOf(Effect.Stun effect) => effect.Target;

    protected override void Touch(Match match, Deed deed, Effect.Stun effect, CardInPlay card)
    {
        if (!card.Keywords.Has(Keywords.Endurance))
        {
            card.StunnedTurns = turnsFor(match, card);
            match.LeaveFight(card.Entity);
        }
    }

    /// <summary>
    /// In the owner's own turn the count is 2, for this turn and the next; in the enemy's turn 1 is
    /// enough.
    /// </summary>
    private static int turnsFor(Match match, CardInPlay unit) => match.Active == unit.Owner ? 2 : 1;
}
