using System.Text.RegularExpressions;
using vantrel.login;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.options;
using vantrel.scenes;
using vantrel.tournaments.live;
using vrk.core.match.selection;
using vrk.core.matchmaking;
using vrk.engine.host;
using vrk.engine.ui;

namespace vantrel.testing.curious;

/// <summary>Finds what can be pressed, and presses it.</summary>
internal sealed partial class Hands(SignedInGame game, string username, Eyes eyes)
{
    /// <summary>How long a player looks at a screen on which nothing can be pressed, in frames.</summary>
    private const int patience = 600;

    private const int finger = 1;

    /// <summary>The screen to which they came last.</summary>
    private Scene? lastArrival;

    private Vector2 place;
    private bool isStuck;

    private bool hasFinger;

    /// <summary>How many more presses get no answer.</summary>
    private int unheard;

    public Clocks Clocks => field ??= new Clocks(this);

    /// <summary>Another one once the player has closed it and come back.</summary>
    public SignedInGame Game { get; set; } = game;

    /// <summary>Whether the line was broken, and the player hasn't looked for another one yet.</summary>
    public bool IsCutOff { get; private set; }

    /// <summary>Whether the player has left, or is stuck.</summary>
    public bool IsOver => isStuck || Game.Engine.Quit.IsAgreed || Screen is VtrScenes.Login or VtrScenes.BundleLoader;

    public static VtrScenes Screen => VtrScenesUtil.GetCurrentVtrScene();

    private static bool isMatchOver => Finder.TryFind(out CurrentMatch? match) && match.MatchAnimationCompleted;

    private static bool isTravelling => Finder.TryFind(out TransitionMutex? mutex) && mutex.Transitioning;

    /// <summary>What a player can read on a control, and where it is.</summary>
    public static string Describe(Selectable control) => $"{control.Object.Path} \"{string.Join(" / ", Eyes.TextsOf(control.Object).Take(4))}\"";

    /// <summary>Whether it would end the game, or lead out of it. Nobody presses that, not even by chance.</summary>
    public static bool IsForbidden(Selectable control) =>
        control.GetComponent<LogoutButton>().Exists() || control.GetComponent<QuitApplicationButton>().Exists() || forbidden().IsMatch(Describe(control));

    /// <summary>What a press there would meet.</summary>
    public static Selectable? ControlAt(Vector2 point)
    {
        var met = EventSystem.Current is var events && events.Exists() ? events.HitAt(point).Object : null;

        for (var node = met.Exists() ? met.Transform : null; node.Exists(); node = node.Parent)
        {
            if (node.Object.GetComponent<Selectable>() is var found && found.Exists())
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>Waits for something that can be pressed.</summary>
    public List<(string Path, Selectable Control)> FindControls()
    {
        WaitForBoard();

        while (Screen == VtrScenes.MatchQueue && !isStuck)
        {
            WaitForMatch();
        }

        for (var frame = 0; frame < patience && !IsOver; frame++)
        {
            if (!isTravelling && reachable() is { Count: > 0 } controls)
            {
                return controls;
            }

            // They may wait for just that.
            if (frame > 100)
            {
                FindLine();
                Thread.Sleep(5);
            }

            Game.RunFrame();
        }

        if (!IsOver)
        {
            // Some screens go on by a press anywhere.
            Game.Input.Press(Key.Return);
            Game.Input.Click(Game.Host.Screen.Size / 2);
            Game.RunFrames(60);

            if (reachable() is { Count: > 0 } controls)
            {
                return controls;
            }

            isStuck = true;
            eyes.Tell($"stuck: nothing to press in {Game.Engine.Scenes.Current.Name}{(isTravelling ? " on the way" : "")}");
        }

        return [];
    }

    /// <summary>Points at a control.</summary>
    /// <param name="spot">Where on it: one of twenty places. Many cards can be one control.</param>
    /// <returns>Null if it isn't there.</returns>
    public Selectable? Reach(string path, bool byFinger = false, int spot = 15)
    {
        var found = find(path);

        if (!found.Exists())
        {
            return null;
        }

        var area = ScreenPoints.AreaOf(found.Transform);
        var point = area.Min + (area.Size * new Vector2((spot % 10) + 0.5f, (((spot * 7) + 5) % 20 / 2) + 0.5f) / 10);
        (place, hasFinger) = (ControlAt(point) == found ? point : Game.Input.PointOf(found), byFinger);

        if (!hasFinger)
        {
            Game.Host.Devices.MoveMouse(place);
        }

        return found;
    }

    /// <summary>Goes to a control by keys.</summary>
    /// <returns>Whether they lead there.</returns>
    public bool GoTo(string path)
    {
        var control = find(path);

        if (!control.Exists() || control.Navigation.Mode == NavigationMode.None)
        {
            return false;
        }

        // Nobody is quicker than a screen that has just come.
        Game.RunFrames(10);
        eyes.Press(control);
        Game.Input.GoTo(control);
        return control.IsSelected;
    }

    /// <summary>Nobody is quicker than a screen that has just come.</summary>
    public void Arrive()
    {
        for (var frame = 0; EndOtherWays.HasToWait && frame < patience; frame++)
        {
            Game.RunFrame();
        }

        if (Engine.Current.Scenes.Current is var now && now != lastArrival)
        {
            lastArrival = now;
            Game.RunFrames(15);
        }
    }

    /// <summary>Presses where the player points, whatever is there by now.</summary>
    /// <returns>That.</returns>
    public Selectable? Press(int wait)
    {
        Game.RunFrames(wait);

        // What they have dragged since has taken the pointer along.
        place = hasFinger ? place : Game.Engine.Input.Mouse.Position;
        var control = ControlAt(place);

        if (control.Exists() && IsForbidden(control))
        {
            return control;
        }

        eyes.Press(control, place);

        if (hasFinger)
        {
            Game.Host.Devices.Touch(finger, TouchPhase.Began, place);
            Game.RunFrame();
            Game.Host.Devices.Touch(finger, TouchPhase.Ended, place);
        }
        else
        {
            Game.Host.Devices.Press(PointerButton.Left);
            Game.RunFrame();
            Game.Host.Devices.Release(PointerButton.Left);
        }

        Game.RunFrame();
        return control;
    }

    /// <returns>Whether something else has come under the pointer, now that this was pressed.</returns>
    public bool IsGone(Selectable? control)
    {
        for (var left = 90; left > 0; left--)
        {
            var before = Game.Engine.Drawing.Version;

            if (ControlAt(place) != control && !isTravelling)
            {
                return true;
            }

            Game.RunFrame();

            if (Game.Engine.Drawing.Version == before && !isTravelling)
            {
                break;
            }
        }

        return false;
    }

    public void Drag(Selectable control, Vector2 to)
    {
        // Nobody is quicker than a screen that has just come.
        Game.RunFrames(10);
        eyes.Press(control, place);
        Game.Input.Drag(place, to);
    }

    /// <summary>Answers some questions of a match.</summary>
    /// <returns>Whether there was anything to play.</returns>
    public bool Play(int seed, int questions)
    {
        var (asked, frame, last) = (0, 0, 0);
        var player = new RestlessPlayer(Game, seed) { Asked = _ => (asked, last) = (asked + 1, frame) };

        // Against a friend the next question comes only after they have had their turn.
        var longest = Finder.FindOrThrow<CurrentMatch>().IsPVPGame ? 60 : 3000;

        for (; frame < 3000 && frame - last < longest && asked < questions && Screen == VtrScenes.Playmat && !isMatchOver; frame++)
        {
            try
            {
                player.RunFrame(HeadlessGame.FrameTime);
            }
            catch (ArgumentOutOfRangeException)
            {
                // Guided matches leave nothing but what their guide shows.
                break;
            }
        }

        return asked > 0;
    }

    public void LoseLine()
    {
        Game.Server.SessionOf(username)?.Cut();
        (IsCutOff, unheard) = (true, 1);
    }

    /// <summary>The server hears the player, who hears nothing of it for some presses: time to press again, or to leave and come back.</summary>
    public void LoseAnswers(int presses)
    {
        if (Game.Server.SessionOf(username) is { } session)
        {
            session.Misbehaviour.Silent = true;
            eyes.ExpectLateAnswers();
            (IsCutOff, unheard) = (true, presses);
        }
    }

    /// <summary>The player has pressed something into a line that brings no answer. After a while it does.</summary>
    public void PassUnheard()
    {
        if (--unheard <= 0)
        {
            FindLine();
        }
    }

    /// <summary>Where it was lost, another one can be had again.</summary>
    public void FindLine()
    {
        if (IsCutOff)
        {
            IsCutOff = false;
            Game.Server.SessionOf(username)?.Misbehaviour.Stop();
            Game.Server.SetReachable(true);

            // The game may not have noticed yet that it has none.
            Game.WaitForThreads(() => Game.Server.SessionOf(username) is not { HasLine: false });
            WaitForLine();

            // Now the server hears what was pressed.
            Game.RunFrame();
        }
    }

    /// <summary>Nobody gets far without the server.</summary>
    public void WaitForLine() => Game.WaitForThreads(static () => !Finder.TryFind(out SessionProvider? session) || !session.Reconnecting);

    /// <summary>What the board needs before a match is asked for takes real time, as does all that is told and read once it is certain.</summary>
    public void WaitForBoard()
    {
        for (var frame = 0;
            frame < 200 && Screen == VtrScenes.MatchQueue && MatchmakingProvider.Find().Current is null or { Status: Statuses.InGame or Statuses.ReadyForGame };
            frame++)
        {
            Thread.Sleep(5);
            Game.RunFrame(0.005);
        }
    }

    /// <summary>For a second. All whom players wait for come soon, or give up.</summary>
    public void WaitForMatch()
    {
        Thread.Sleep(50);
        Game.RunFrames(30);
        Clocks.PassTime();

        if (Clocks.Waited > Clocks.LongestWait / 4)
        {
            // They may wait for just that. Time is quicker than life here: otherwise the game would notice a dead line before it gives up a match.
            FindLine();
        }

        if (Clocks.Waited > Clocks.LongestWait)
        {
            isStuck = true;

            // A friend may take their time.
            if (!Game.Texts().Any(static text => text.EndsWith("is choosing a deck…", StringComparison.Ordinal)))
            {
                eyes.Tell("whoever waits for a match hears nothing for a minute");
            }
        }
    }

    private Selectable? find(string path)
    {
        var controls = FindControls();
        var found = controls.Find(one => one.Path == path).Control;

        if (!found.Exists())
        {
            // Whoever writes steps by hand wants to know.
            eyes.Story[^1] += $" [isn't there, but {string.Join(", ", controls.Select(static one => one.Path.Split('#')[0]).Distinct())}]";
        }

        return found;
    }

    /// <summary>What a press with the mouse would meet now.</summary>
    private List<(string Path, Selectable Control)> reachable()
    {
        var found = new List<(string Path, Selectable Control)>();
        var size = Game.Host.Screen.Size;
        var alike = new Dictionary<string, int>();

        foreach (var control in Selectable.All)
        {
            if (control is ScrollBar || !control.IsPresent || !control.IsInteractable() || IsForbidden(control))
            {
                continue;
            }

            var point = Game.Input.PointOf(control);

            if (point.X >= 0 && point.Y >= 0 && point.X < size.X && point.Y < size.Y && ControlAt(point) == control)
            {
                var path = control.Object.Path;
                alike[path] = alike.GetValueOrDefault(path) + 1;
                found.Add((alike[path] > 1 ? $"{path}#{alike[path]}" : path, control));
            }
        }

        return found;
    }

    [GeneratedRegex("^diagnostics|log ?out|sign ?out|sign ?in|ways/quit|quit the game|exit game|delete account|language", RegexOptions.IgnoreCase)]
    private static partial Regex forbidden();
}
