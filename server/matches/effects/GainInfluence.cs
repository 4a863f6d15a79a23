/*
 * Changes no influence itself, but hands the match a ChooseColor for the deed's owner and source.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.plays;

namespace vantrel.server.matches.effects;

internal sealed class GainInfluence : EffectRule<Effect.GainInfluence>
{
    protected override void Do(Match match, Deed deed, Effect.GainInfluence effect, IReadOnlyList<Entity>[] targets) =>
        match.Do(new ChooseColor(deed.Owner, deed.Source));
}
