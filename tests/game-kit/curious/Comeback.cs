using System.Globalization;
using vantrel.navigation;

namespace vantrel.testing.curious;

/// <summary>Closes the game and opens it again. All has to be as it was: what differs has gone stale, or was never stored.</summary>
internal sealed class Comeback(Hands hands, Eyes eyes, WayHome home, string username)
{
    private SignedInGame game => hands.Game;

    /// <summary>Whether a match waits for the player, or has begun without them.</summary>
    private bool isCalled => Eyes.IsCalled || game.Server.MatchOf(username) is not null;

    public void Make()
    {
        // A night may have passed, also by somebody else's doing.
        hands.Clocks.WaitForServersTime();

        if (!home.Go())
        {
            return;
        }

        // What players look for is kept until they close the game.
        KeepChoices.Forget();

        // A deck that was just built is chosen there once.
        Tour.GoTo(game, Tour.Decks);
        var (before, entries, wasCalled) = (Tour.Around(game), game.Server.LedgerOf(username).Count, isCalled);
        Open();
        wasCalled |= isCalled;

        if (!home.Go())
        {
            return;
        }

        // What is read in the background may be there a moment later, but stays.
        Tour.Around(game);
        var after = Tour.Around(game);
        checkProfile(after[VtrScenes.Profile]);

        // A call may have come or run out meanwhile, and what was won just before comes only now.
        if (!wasCalled && !isCalled && game.Server.LedgerOf(username).Count <= entries)
        {
            compare(before, after);
        }
    }

    /// <summary>Closes the game if it is still open, and opens it again.</summary>
    public void Open()
    {
        hands.Game = game.Reopen();
        eyes.Follow(game);
    }

    private void compare(Dictionary<VtrScenes, List<string>> before, Dictionary<VtrScenes, List<string>> after)
    {
        // What was new has been seen by now.
        foreach (var (place, now) in after.Where(one => !before[one.Key].Exists(static line => line.Contains("/news/", default))))
        {
            var (gone, come) = (Tour.Without(before[place], now), Tour.Without(now, before[place]));

            if (gone.Count + come.Count > 0)
            {
                eyes.Tell(
                    $"whoever comes back sees something else in {place}: {gone.Concat(come).First().Split(' ')[0]}",
                    $"before: {string.Join("\n            ", gone.Take(12))}\n    anew:   {string.Join("\n            ", come.Take(12))}");
            }
        }
    }

    /// <summary>The profile tells of all chests that were opened, and of those before.</summary>
    private void checkProfile(List<string> texts)
    {
        var shown = texts.Where(static text => text.Contains("/Kinds/Chests/", default))
            .Sum(static text => int.Parse(Amounts.In(text).First(), CultureInfo.InvariantCulture));

        // There is gold in all but those that turn into better ones, which are opened again.
        var opened = game.Server.LedgerOf(username)
            .Count(static entry => entry.Cause.StartsWith("chest ", default) && entry.Changes.Any(static change => change.What == "Gold"));

        if (shown < opened)
        {
            eyes.Tell("the profile tells of fewer chests than were opened", $"{shown} instead of {opened}");
        }
    }
}
