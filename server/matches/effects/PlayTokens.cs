/*
 * Makes tokens one by one for the deed's owner, between the reports of Creation and Over.
 */
using vantrel.server.cards.rules;
using vantrel.server.matches.abilities;
using vantrel.server.matches.happenings;
using vantrel.server.matches.plays;

namespace vantrel.server.matches.effects;

/// <summary>Those without room are not made.</summary>
internal sealed class PlayTokens : EffectRule<Effect.PlayTokens>
{
    protected override bool CanDoSomething(Match match, Deed deed, Effect.PlayTokens effect) => match.HasRoom(deed.Owner);

    protected override void Do(Match match, Deed deed, Effect.PlayTokens effect, IReadOnlyList<Entity>[] targets)
    {
        // The effect holds only a key, which is looked up through the source's card.
        var token = match.CardOf(deed.Source).All[effect.Token];
        match.Report?.Tell(new Creation(deed.Source));

        // Room is asked for before each one, as arrivals use it up: three tokens with room for one
        // make one.
        for (var i = 0; i < effect.Count && match.HasRoom(deed.Owner); i++)
        {
            match.Arrive(match.Make(token), deed.Owner, Place.Nowhere);
        }

        match.Report?.Tell(Over.Instance);
    }
}
