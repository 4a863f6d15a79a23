/*
 * Looks for a matching card, draws it for the deed's owner and shuffles, with the reports of
 * Search and Over around it all.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.happenings;
using vantrel.server.matches.plays;

namespace vantrel.server.matches.effects;

/// <summary>The first card of a kind from the top of the deck, which is shuffled then.</summary>
internal sealed class DrawFromDeck : EffectRule<Effect.DrawOnly>
{
    protected override bool CanDoSomething(Match match, Deed deed, Effect.DrawOnly effect) =>
        match.Select(effect.Of, deed.Owner, deed.This).Count > 0;

    protected override void Do(Match match, Deed deed, Effect.DrawOnly effect, IReadOnlyList<Entity>[] targets)
    {
        match.Report?.Tell(new Search(deed.Owner));

        // The last one selected is the one drawn. If none is left, the shuffle and the closing
        // report still follow.
        if (match.Select(effect.Of, deed.Owner, deed.This) is [.., var first])
        {
            match.Draw(deed.Owner, first);
        }

        match.Shuffle(deed.Owner);
        match.Report?.Tell(Over.Instance);
    }
}
