/*
 * Draws cards for the deed's owner, counting them anew when it is carried out; a count of zero
 * makes it pointless beforehand.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.plays;

namespace vantrel.server.matches.effects;

internal sealed class DrawCards : EffectRule<Effect.Draw>
{
    protected override bool CanDoSomething(Match match, Deed deed, Effect.Draw effect) => match.Count(effect.Cards, deed) > 0;

    protected override void Do(Match match, Deed deed, Effect.Draw effect, IReadOnlyList<Entity>[] targets) =>
        match.Draw(deed.Owner, match.Count(effect.Cards, deed));
}
