using vantrel.cards;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.social.chat;
using vantrel.tournaments.live;
using vrk.core.application;
using vrk.core.match;
using vrk.core.matchmaking;
using vrk.core.switchboard;
using vrk.engine.host;
using vrk.engine.ui;

namespace vantrel.testing.curious;

/// <summary>One kind of step.</summary>
/// <param name="Do">Does it for a player.</param>
/// <param name="IsPress">
/// One press goes into a dead line. For all else they find another one first: that takes real time, in which nobody does hundreds of things.
/// </param>
/// <param name="ComesByItself">Whether it comes over players without their doing.</param>
internal sealed record Deed(Action<CuriousPlayer, CuriousStep> Do, bool IsPress = false, bool ComesByItself = false);

/// <summary>All that a player does, and what comes over them, by the step's name.</summary>
internal static class Deeds
{
    /// <summary>Presses the same place once more, whatever is there now.</summary>
    public const string Again = "again";

    /// <summary>All with which the server can close something.</summary>
    private static readonly string[] features =
    [
        .. Enum.GetValues<VtrScenes>().Select(static screen => ScreenFeature.Of(screen)).Concat(Enum.GetValues<GameModes>().Select(ScreenFeature.Of))
            .OfType<string>().Distinct(),
    ];

    public static readonly IReadOnlyDictionary<string, Deed> All = new Dictionary<string, Deed>
    {
        // All chance of the server has followed from it since the beginning.
        ["seed"] = new(static (_, _) => { }),

        ["press"] = new(static (player, step) => player.Press(step), IsPress: true),
        ["touch"] = new(static (player, step) => player.Press(step, byFinger: true), IsPress: true),
        [Again] = new(static (player, step) => player.PressAgain(step.Number), IsPress: true),
        ["drag"] = new(static (player, step) =>
        {
            if (player.Hands.Reach(step.Target) is var control && control.Exists())
            {
                player.Hands.Drag(control, player.Game.Host.Screen.Size * new Vector2((step.Number % 10) + 0.5f, (step.Number / 10) + 0.5f) / 10);
            }
        }),
        ["turn"] = new(static (player, step) =>
        {
            if (player.Hands.Reach(step.Target).Exists())
            {
                player.Game.Input.Scroll(step.Number);
            }
        }),
        ["pad"] = new(static (player, step) => player.PressKey(step, () => player.Game.Input.Press(Enum.Parse<GamepadButton>(step.Target)))),
        ["key"] = new(static (player, step) => player.PressKey(step, () => player.Game.Input.Press(Enum.Parse<Key>(step.Target)))),
        ["go"] = new(static (player, step) => player.GoTo(step.Target)),
        ["escape"] = new(static (player, _) => player.PressEscape()),
        ["type"] = new(static (player, step) =>
        {
            player.Game.Input.Type(step.Target);
            player.Game.Input.Press(Key.Return);
        }),
        ["answer"] = new(static (player, step) => player.Hands.Play(step.Number, 1 + (step.Number % 30))),
        ["wait"] = new(static (player, _) => player.Hands.WaitForMatch()),
        ["home"] = new(static (player, _) => player.Home.Go()),
        ["back"] = new(static (player, _) => player.Home.GoBack()),
        ["visit"] = new(static (player, step) => Tour.GoTo(player.Game, step.Number)),
        ["reopen"] = new(static (player, _) => player.Comeback.Make()),

        // They close the game wherever they are, and come back. Over a deck they would be asked first.
        ["leave"] = new(ComesByItself: true, Do: static (player, _) =>
        {
            if (Hands.Screen != VtrScenes.DeckBuilder)
            {
                ExitApplicationControl.GlobalForceQuit();
                player.Comeback.Open();
            }
        }),

        // The game stays open. In the morning all has to be as for somebody who opens theirs then.
        ["night"] = new(ComesByItself: true, Do: static (player, _) =>
        {
            player.Hands.Clocks.PassTime(TimeSpan.FromDays(1).TotalSeconds);
            player.Game.RunFrames(600);
            player.Comeback.Make();
        }),
        ["pause"] = new(ComesByItself: true, Do: static (player, step) => player.Rest(step.Number)),

        // Only for a moment, but whoever is there is led away.
        ["closing"] = new(ComesByItself: true, Do: static (player, step) =>
        {
            var (feature, switches) = (features[step.Number % features.Length], Finder.FindOrThrow<FeatureSwitchboard>());
            player.Game.Server.SwitchFeature(feature, open: false);
            player.Game.WaitForThreads(() => !switches.GetStatus(feature));
            player.Game.RunFrames(100);
            player.Game.Server.SwitchFeature(feature, open: true);
            player.Game.WaitForThreads(() => switches.GetStatus(feature));
        }),
        ["gift"] = new(ComesByItself: true, Do: static (player, _) => player.Game.Server.Give(player.Username, "gold", 100)),
        ["friend"] = new(ComesByItself: true, Do: static (player, _) => player.Game.Server.HaveFriendAsk(player.Username)),

        // There they can also ask them for a match, or watch theirs. A dialog has to be answered first.
        ["talk"] = new(static (player, _) =>
        {
            if (player.FindFriend() is { } friend && !player.Game.Texts("Prompts").Any())
            {
                VantrelChatProvider.Find().ChatData?.Talk(friend);
                player.Game.RunFrames(10);
            }
        }),

        // It waits for them.
        ["call"] = new(ComesByItself: true, Do: static (player, _) => set(player, other: null, TimeSpan.FromHours(2))),

        // The match begins soon, whoever comes, unless it is given up before.
        ["rival"] = new(ComesByItself: true, Do: static (player, _) =>
        {
            if (!isPlaying)
            {
                set(player, player.Friend?.Username, TimeSpan.FromSeconds(40));
            }
        }),
        ["givesUp"] = new(ComesByItself: true, Do: static (player, _) => callOff(player)),

        ["match"] = new(ComesByItself: true, Do: static (player, _) =>
        {
            if (!isPlaying && set(player, other: null, TimeSpan.Zero) is { } game)
            {
                // A cup that begins at this very moment calls them away, and the match isn't played.
                player.Game.WaitForThreads(() => MatchmakingProvider.Find().Current?.GameID == game
                    || !player.Game.Server.NotificationsOf(player.Username).Any(call => call.Contains($"{(Guid)game}", StringComparison.Ordinal)));
            }
        }),

        ["cut"] = new(ComesByItself: true, Do: static (player, _) => player.Hands.LoseLine()),
        ["late"] = new(ComesByItself: true, Do: static (player, step) => player.Hands.LoseAnswers(1 + (step.Number % 5))),
        ["outage"] = new(ComesByItself: true, Do: static (player, _) =>
        {
            player.Game.Server.SetReachable(false);
            player.Hands.LoseLine();
            player.Game.RunFrames(150);

            // For a friend it is back by their turn.
            player.Game.Server.SetReachable(player.Friend is not null);
        }),
    };

    /// <summary>Nobody plays two matches at once, but whoever only watches one has to come.</summary>
    private static bool isPlaying => MatchmakingProvider.Find().Current is { Status: Statuses.InGame }
        && Finder.FindOrThrow<CurrentMatch>() is not { InMatch: true, IsObserving: true };

    /// <returns>Null if they play in a cup, whose matches come first.</returns>
    private static GameID? set(CuriousPlayer player, string? other, TimeSpan wait)
    {
        try
        {
            return new GameID(player.Game.Server.SetMatch(player.Username, other, wait));
        }
        catch (FormatException)
        {
            return null;
        }
    }

    private static void callOff(CuriousPlayer player)
    {
        foreach (var call in new SynchronousMatchReadyNotificationLookup().MatchingNotifications.Select(static one => one.Payload))
        {
            player.Game.Server.CallOff(call is SynchronousMatchReadyNotification { GameID: { } id } ? (Guid)id : default);
        }
    }
}
