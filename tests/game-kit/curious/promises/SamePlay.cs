using vantrel.context;
using vantrel.decks.select;
using vantrel.navigation;
using vantrel.tournaments;

namespace vantrel.testing.curious.promises;

/// <summary>Where all reads as it did before, with the same deck chosen, it can be played as before. Other decks in the list don't matter.</summary>
internal sealed class SamePlay : Promise
{
    /// <summary>What was grey when a screen looked like this.</summary>
    private readonly Dictionary<string, string> greys = [];

    public override IEnumerable<string> Press(Sight sight)
    {
        // Others have waited until all was there, and first have to answer what they are asked. Cups come before other matches. With a gamepad they look at
        // a deck before they choose it.
        if (sight.IsHasty || sight.Game.Texts("Prompts").Any() || Finder.FindOrThrow<TransitionMutex>().Transitioning || Eyes.IsCalled
            || VantrelTournamentUtil.IsInCup(ZarnTime.MinValue, ZarnTime.MaxValue)
            || (Finder.TryFind(out GameDeckSelector? decks)
            && decks.GetComponentOrThrow<SubscriptionProvider>().Data?.TryGetOne<PlayerAcknowledgementState>() is { Acknowledged: false }))
        {
            yield break;
        }

        var (texts, grey) = Tour.At(sight.Game);
        var looks = string.Join('\n', texts.Where(static text => !text.Contains("/Window/", default)));
        var (before, now) = (greys.GetValueOrDefault(looks), waysIn(grey));

        // Where nothing is grey nobody knows whether there was anything to play.
        Checks += before is not null && (before + now).Length > 0 ? 1 : 0;

        var isReady = texts.Exists(static text => text.EndsWith("\"Ready to play\"", default));

        if ((before is not null && before != now) || (isReady && now.Length > 0))
        {
            // A call may be over at this very moment, and the next frame opens what it has closed.
            sight.Game.RunFrame();
            now = waysIn(Tour.At(sight.Game).Grey);
        }

        if (before is not null && before != now)
        {
            yield return $"what looks the same can be played only sometimes: {before}{now}";
        }

        if (isReady && now.Length > 0)
        {
            yield return $"what is ready to play can't be played: {now}";
        }

        greys[looks] = now;
    }

    private static string waysIn(List<string> grey) => string.Join(" and ", grey.Where(static one => one.EndsWith("/play is grey", default)));
}
