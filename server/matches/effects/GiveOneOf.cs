/*
 * Gives a card one keyword by chance from the effect's list, and lasting beyond the turn.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.happenings;
using vantrel.server.matches.state;

namespace vantrel.server.matches.effects;

internal sealed class GiveOneOf : TouchEach<Effect.GiveOneOf>
{
    protected override Target TargetOf(Effect.GiveOneOf effect) => effect.Target;

    protected override void Touch(Match match, Deed deed, Effect.GiveOneOf effect, CardInPlay card)
    {
        // Drawn here for the one card, so several cards can get different keywords.
        var drawn = match.Dice.Pick(effect.Keywords);
        match.Report?.Tell(new KeywordDrawn(card.Entity, drawn, effect.Keywords));
        card.Give(0, 0, new[] { drawn }.Together(), thisTurnOnly: false);
    }
}
