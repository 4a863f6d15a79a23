using System.Text.RegularExpressions;
using vantrel.login;
using vantrel.match.state;
using vantrel.navigation;
using vantrel.options;
using vantrel.scenes;
using vrk.core.match.selection;
using vrk.engine.drawing;
using vrk.engine.host;
using vrk.engine.ui;

namespace vantrel.testing;

/// <summary>
/// Wanders through the whole game and presses whatever can be pressed, rather what it has seldom pressed before. What it does follows from
/// its seed alone, and each step can be done again by itself.
/// </summary>
public sealed partial class CuriousPlayer : IDisposable
{
    /// <summary>How long a player looks at a screen on which nothing can be pressed, in frames.</summary>
    private const int patience = 600;
    private const int pressesHome = 30;
    private const int stepsBetweenHomes = 40;
    private const int stepsBetweenEvents = 30;
    private const int finger = 1;

    private static readonly GamepadButton[] buttons =
        [GamepadButton.Up, GamepadButton.Down, GamepadButton.Left, GamepadButton.Right, GamepadButton.South, GamepadButton.South, GamepadButton.East];

    /// <summary>How well the player knows a control: much by pressing it, a little by seeing it.</summary>
    private readonly Dictionary<string, double> familiar = [];
    private readonly CuriousEyes eyes;
    private readonly Random random;
    private readonly string username;
    private SignedInGame game;
    private Vector2 place;
    private CuriousStep? next;
    private bool isStuck;
    private bool isCutOff;
    private bool hasFinger;

    public CuriousPlayer(SignedInGame game, int seed, Action<string, string> tell)
    {
        (this.game, random) = (game, new Random(seed));
        username = game.Server.Sessions.Single().Username!;
        eyes = new CuriousEyes(game, tell);
    }

    /// <summary>All that was done so far.</summary>
    public List<CuriousStep> Steps { get; } = [];

    /// <summary>The same as it went, for whoever wants to read it.</summary>
    public IReadOnlyList<string> Story => eyes.Story;

    /// <summary>How often it has pressed something.</summary>
    public int Presses { get; private set; }

    /// <summary>Whether the player has left, or is stuck.</summary>
    public bool IsOver => isStuck || game.Engine.Quit.IsAgreed || screen is VtrScenes.Login or VtrScenes.BundleLoader;

    private static VtrScenes screen => VtrScenesUtil.GetCurrentVtrScene();

    private static bool isMatchOver => Finder.TryFind(out CurrentMatch? match) && match.MatchAnimationCompleted;

    private static bool isTravelling => Finder.TryFind(out TransitionMutex? mutex) && mutex.Transitioning;

    public void Dispose() => game.Dispose();

    /// <summary>Does whatever comes to mind.</summary>
    public void Step()
    {
        if (choose() is { } step)
        {
            Do(step);
        }
    }

    public void Do(CuriousStep step)
    {
        Steps.Add(step);
        eyes.Before(step, screen);

        // One press goes into a dead line. Finding another takes real time, in which nobody does hundreds of things.
        if (step.What is not "press" and not "touch" and not "again")
        {
            findLine();
        }

        act(step);
        waitForBoard();

        if (step.What is "cut" or "outage")
        {
            isCutOff = true;
        }
        else
        {
            findLine();
        }

        eyes.After();
    }

    private CuriousStep? choose()
    {
        if (next is { } planned)
        {
            next = null;
            return planned;
        }

        if (Steps.Count % stepsBetweenHomes == stepsBetweenHomes - 1)
        {
            return new CuriousStep(random.Next(2) == 0 ? "home" : "back");
        }

        if (Steps.Count % stepsBetweenHomes == 0 && isHome(findControls()))
        {
            return new CuriousStep("visit", random.Next(100));
        }

        if (random.Next(stepsBetweenEvents) == 0)
        {
            return new CuriousStep(random.GetItems([.. CuriousLife.Events.Keys, "day"], 1)[0]);
        }

        if (screen == VtrScenes.Playmat && random.Next(10) > 0)
        {
            return new CuriousStep("answer", random.Next(1000));
        }

        if (random.Next(20) == 0)
        {
            return random.Next(2) == 0 ? new CuriousStep("escape") : useGamepad();
        }

        var controls = findControls();

        if (controls.Count == 0)
        {
            return null;
        }

        // So they get deep: what is seldom to be had is tried before what is always there. What is dear counts more.
        var path = controls.MaxBy(one => random.NextDouble() * CuriousEyes.DearnessOf(one.Control) / (1 + familiar.GetValueOrDefault(kindOf(one.Path)))).Path;

        foreach (var kind in controls.Select(static one => kindOf(one.Path)).Distinct())
        {
            familiar[kind] = familiar.GetValueOrDefault(kind) + (kind == kindOf(path) ? 1 : 0.1);
        }

        return random.Next(20) switch
        {
            0 => new CuriousStep("turn", random.Next(-5, 6), path),
            1 or 2 => new CuriousStep("drag", random.Next(100), path),
            3 or 4 => new CuriousStep("touch", random.Next(10, 20), path),
            _ => new CuriousStep("press", random.Next(10, 20), path),
        };
    }

    private CuriousStep useGamepad() => new("pad", 0, $"{random.GetItems(buttons, 1)[0]}");

    private void act(CuriousStep step)
    {
        switch (step.What)
        {
            // All chance of the server has followed from it since the beginning.
            case "seed":
                break;

            case "press" or "touch" or "turn" or "drag":
                if (findControls().FirstOrDefault(one => one.Path == step.Target).Control is var found && found.Exists())
                {
                    place = game.Input.PointOf(found);
                    use(found, step);
                }

                break;

            case "pad":
                eyes.Press(Selectable.All.FirstOrDefault(static one => one.IsSelected));
                game.Input.Press(Enum.Parse<GamepadButton>(step.Target));
                next = random.Next(4) > 0 ? useGamepad() : null;
                break;

            case "again":
                game.RunFrames(step.Number);
                press(controlAt(place));

                // Nobody goes on like that for ever.
                next = next is { What: "again" } ? null : next;
                break;

            case "type":
                game.Input.Type(step.Target);
                game.Input.Press(Key.Return);
                break;

            case "escape":
                game.Input.Press(Key.Escape);
                break;

            case "answer":
                play(step.Number, 1 + (step.Number % 30));
                break;

            case "home":
                goHome();
                break;

            case "visit":
                CuriousLook.GoTo(game, step.Number);
                break;

            case "reopen":
                comeBack();
                break;

            case "day":
                game.Server.PassDays(username, 1);
                comeBack(isLater: true);
                break;

            case "back":
                goBack();
                break;

            default:
                CuriousLife.Events[step.What](game, username);
                game.RunFrames(10);
                break;
        }
    }

    private void use(Selectable control, CuriousStep step)
    {
        hasFinger = step.What == "touch";

        if (!hasFinger)
        {
            game.Host.Devices.MoveMouse(place);
        }

        switch (step.What)
        {
            case "turn":
                game.Input.Scroll(step.Number);
                break;

            case "drag":
                Presses++;
                eyes.Press(control);
                game.Input.Drag(place, game.Host.Screen.Size * new Vector2((step.Number % 10) + 0.5f, (step.Number / 10) + 0.5f) / 10);
                break;

            default:
                game.RunFrames(step.Number);
                press(control);
                break;
        }
    }

    /// <summary>Presses, and plans to press there again once something else has come there.</summary>
    private void press(Selectable? control)
    {
        Presses++;
        eyes.Press(control);

        if (hasFinger)
        {
            game.Host.Devices.Touch(finger, TouchPhase.Began, place);
            game.RunFrame();
            game.Host.Devices.Touch(finger, TouchPhase.Ended, place);
        }
        else
        {
            game.Host.Devices.Press(PointerButton.Left);
            game.RunFrame();
            game.Host.Devices.Release(PointerButton.Left);
        }

        game.RunFrame();

        if (control is InputField && control.IsSelected)
        {
            next = new CuriousStep("type", 0, random.GetItems(["a", "fire", "-1", "100", " ", "%d{0}<b>", "Zoë"], 1)[0]);
            return;
        }

        for (var left = 90; left > 0; left--)
        {
            var before = game.Engine.Drawing.Version;

            if (controlAt(place) != control && !isTravelling)
            {
                next = new CuriousStep("again", random.Next(9, 28));
                return;
            }

            game.RunFrame();

            if (game.Engine.Drawing.Version == before && !isTravelling)
            {
                return;
            }
        }
    }

    /// <summary>Answers some questions of a match.</summary>
    /// <returns>Whether there was anything to play.</returns>
    private bool play(int seed, int questions)
    {
        var asked = 0;
        var player = new RestlessPlayer(game, seed) { Asked = _ => asked++ };

        for (var frame = 0; frame < 3000 && asked < questions && screen == VtrScenes.Playmat && !isMatchOver; frame++)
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

    /// <summary>Takes the sensible way.</summary>
    private bool goHome()
    {
        var pressed = new Dictionary<string, int>();
        var played = 0;
        var from = screen;

        for (var left = pressesHome; !IsOver; left--)
        {
            waitForLine();
            var controls = findControls();

            if (controls.Count == 0 || isHome(controls))
            {
                return controls.Count > 0;
            }

            if (left <= 0)
            {
                eyes.Tell($"no way home from {from}, but to {screen}");
                return false;
            }

            if (screen == VtrScenes.Playmat && played++ < 2 && play(left, 1000))
            {
                left++;
                continue;
            }

            // What has led on and is gone may be needed on the next page again.
            foreach (var gone in pressed.Keys.Except(controls.Select(static one => one.Path)).Where(static one => onwards().IsMatch(one)).ToArray())
            {
                pressed.Remove(gone);
            }

            var (path, best) = controls.MinBy(one =>
                (pressed.GetValueOrDefault(one.Path) * 3)
                - (onwards().IsMatch(describe(one.Control)) ? 5 : 0)
                + (backwards().IsMatch(describe(one.Control)) ? 5 : 0));

            if (left % 2 == 0 && !onwards().IsMatch(describe(best)))
            {
                game.Input.Press(Key.Escape);
                continue;
            }

            pressed[path] = pressed.GetValueOrDefault(path) + 1;
            place = game.Input.PointOf(best);
            game.Host.Devices.MoveMouse(place);
            game.RunFrames(10);
            press(best);
            next = null;
            game.Settle();
        }

        return false;
    }

    /// <summary>Closes the game and opens it again.</summary>
    /// <param name="isLater">Whether so much time passes that something else may be there.</param>
    private void comeBack(bool isLater = false)
    {
        if (!goHome())
        {
            return;
        }

        // A deck that was just built is chosen there once.
        CuriousLook.GoTo(game, CuriousLook.Decks);
        var (before, entries) = (CuriousLook.Around(game), game.Server.LedgerOf(username).Count);
        game = game.Reopen();
        eyes.Follow(game);

        if (!goHome())
        {
            return;
        }

        // What is read in the background may be there a moment later, but stays.
        CuriousLook.Around(game);
        var after = CuriousLook.Around(game);
        eyes.CheckProfile(after[VtrScenes.Profile]);

        // A cup may have begun meanwhile, and what was won just before comes only now.
        if (isLater || CuriousEyes.IsCalled || game.Server.LedgerOf(username).Count > entries)
        {
            return;
        }

        // What was new has been seen by now.
        foreach (var (place, now) in after.Where(one => !before[one.Key].Exists(static line => line.Contains("/news/", default))))
        {
            var (gone, come) = (CuriousLook.Without(before[place], now), CuriousLook.Without(now, before[place]));

            if (gone.Count + come.Count > 0)
            {
                eyes.Tell(
                    $"whoever comes back sees something else in {place}: {gone.Concat(come).First().Split(' ')[0]}",
                    $"before: {string.Join("\n            ", gone.Take(12))}\n    anew:   {string.Join("\n            ", come.Take(12))}");
            }
        }
    }

    /// <summary>Presses nothing but "back", which leads to where home can be seen, or to what the player has to decide.</summary>
    private void goBack()
    {
        var from = screen;

        for (var left = pressesHome; left > 0 && !IsOver && screen is not VtrScenes.Playmat and not VtrScenes.MatchQueue; left--)
        {
            waitForLine();

            if (findControls() is var controls && (isHome(controls) || controls.Exists(static one => waysOn().IsMatch(one.Path))))
            {
                return;
            }

            // Nobody leaves what they haven't seen.
            game.RunFrames(15);
            game.Input.Press(Key.Escape);
        }

        if (!IsOver && screen is not VtrScenes.Playmat and not VtrScenes.MatchQueue)
        {
            eyes.Tell($"\"back\" alone doesn't lead home from {from}, but to {screen}");
        }
    }

    private bool isHome(List<(string Path, Selectable Control)> controls) => screen == VtrScenes.Landing && !game.Texts("Prompts").Any() && controls.Count > 5;

    /// <summary>Waits for something that can be pressed.</summary>
    private List<(string Path, Selectable Control)> findControls()
    {
        waitForBoard();

        for (var frame = 0; frame < patience && !IsOver; frame++)
        {
            if (!isTravelling && reachable() is { Count: > 0 } controls)
            {
                return controls;
            }

            // They may wait for just that.
            if (frame > 100)
            {
                findLine();
                Thread.Sleep(5);
            }

            game.RunFrame();
        }

        if (!IsOver)
        {
            // Some screens go on by a press anywhere.
            game.Input.Press(Key.Return);
            game.Input.Click(game.Host.Screen.Size / 2);
            game.RunFrames(60);

            if (reachable() is { Count: > 0 } controls)
            {
                return controls;
            }

            isStuck = true;
            eyes.Tell($"stuck: nothing to press in {game.Engine.Scenes.Current.Name}{(isTravelling ? " on the way" : "")}");
        }

        return [];
    }

    private void findLine()
    {
        if (isCutOff)
        {
            isCutOff = false;
            game.Server.SetReachable(true);
            waitForLine();

            // Now the server hears what was pressed.
            game.RunFrame();
        }
    }

    /// <summary>Nobody gets far without the server.</summary>
    private void waitForLine() => game.WaitForThreads(static () => !Finder.TryFind(out SessionProvider? session) || !session.Reconnecting);

    /// <summary>It is being read, which takes real time.</summary>
    private void waitForBoard()
    {
        for (var frame = 0; frame < 200 && screen == VtrScenes.MatchQueue; frame++)
        {
            Thread.Sleep(5);
            game.RunFrame(0.005);
        }
    }

    /// <summary>What a press with the mouse would meet now.</summary>
    private List<(string Path, Selectable Control)> reachable()
    {
        var found = new List<(string Path, Selectable Control)>();
        var size = game.Host.Screen.Size;
        var alike = new Dictionary<string, int>();

        foreach (var control in Selectable.All)
        {
            if (control is ScrollBar || !control.IsPresent || !control.IsInteractable() || isForbidden(control))
            {
                continue;
            }

            var point = game.Input.PointOf(control);

            if (point.X >= 0 && point.Y >= 0 && point.X < size.X && point.Y < size.Y && controlAt(point) == control)
            {
                var path = control.Object.Path;
                alike[path] = alike.GetValueOrDefault(path) + 1;
                found.Add((alike[path] > 1 ? $"{path}#{alike[path]}" : path, control));
            }
        }

        return found;
    }

    private static Selectable? controlAt(Vector2 point)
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

    private static bool isForbidden(Selectable control) =>
        control.GetComponent<LogoutButton>().Exists() || control.GetComponent<QuitApplicationButton>().Exists() || forbidden().IsMatch(describe(control));

    /// <summary>Whoever knows one thing in a list knows what the others do.</summary>
    private static string kindOf(string path) => path.Split('#')[0];

    private static string describe(Selectable control) => $"{control.Object.Path} \"{string.Join(" / ", CuriousEyes.TextsOf(control.Object).Take(4))}\"";

    [GeneratedRegex(
        @"home|back|close|leave|continue|ok|done|skip|later|another time|discard|understood|giveUp|give up|resign|\bquit|don't save|RedButton",
        RegexOptions.IgnoreCase)]
    private static partial Regex onwards();

    [GeneratedRegex(@"cancel|stay|import|export|again|retry|anew", RegexOptions.IgnoreCase)]
    private static partial Regex backwards();

    [GeneratedRegex("^Navigation/bar/Screens/Home|/Choice/Box/Buttons/|^Screen/Content/Panel/take$")]
    private static partial Regex waysOn();

    [GeneratedRegex("^diagnostics|log ?out|sign ?out|sign ?in|ways/quit|quit the game|exit game|delete account|language", RegexOptions.IgnoreCase)]
    private static partial Regex forbidden();
}
