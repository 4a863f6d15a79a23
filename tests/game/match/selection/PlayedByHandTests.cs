using System.Text.RegularExpressions;
using vantrel.match.dialogs;
using vantrel.match.flow;
using vantrel.match.hud;
using vantrel.match.selection;
using vantrel.match.state;
using vantrel.preferences;
using vantrel.server;
using vrk.core.match;
using vrk.core.match.selection;
using vrk.core.match.selection.choices;
using vrk.engine.ui;

namespace vantrel.match.tests.selection;

/// <summary>
/// Whole matches against the computer, played with one device alone. Whatever is asked, the player can answer it, and always gets on. Nothing is
/// done with a card that they didn't mean.
/// </summary>
public sealed class PlayedByHandTests : IDisposable
{
    /// <summary>How many gestures in a row may lead nowhere.</summary>
    private const int patience = 12;

    /// <summary>A part of the board where never any card lies.</summary>
    private static readonly Vector2 water = new(0.3f, 0.62f);

    private readonly LocalServer server = LocalServer.Start();
    private readonly MatchClient game;
    private readonly List<string> gestures = [];

    /// <summary>With what the player wanted to do something, the last one at the end.</summary>
    private readonly List<EntityID> meant = [];
    private Random random = new(0);
    private Device device;

    public PlayedByHandTests() => game = new MatchClient(server, "ann", MatchClient.Board);

    public enum Device
    {
        Mouse,
        Finger,
        Keys,

        /// <summary>Of a player who wants to hold its button before a card is played.</summary>
        Gamepad,
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData(Device.Mouse, "1 kindling;health=12;power=4x1.1 high-water;health=12")]
    [InlineData(Device.Finger, "4 kindling;health=12;power=4x1.1;play=1.7 high-water;health=12;play=2.4")]
    [InlineData(Device.Keys, "2 shoulder-to-shoulder;health=12;power=4x1.1 kindling;health=12")]
    [InlineData(
        Device.Gamepad,
        "3 kindling;health=12;hand=1.10,1.18,1.11,1.15,1.64,1.41,1.17,2.4;power=10x1.1,5x1.3,5x1.5;play=1.7 high-water;health=12;play=1.43,1.45")]
    public void Match_IsPlayedToItsEnd(Device with, string match)
    {
        (device, random) = (with, new Random(match[0]));
        Prefs.Instance.UseDelayedConfirmationForGamepad.SetWithoutSave(with == Device.Gamepad);
        var id = game.Begin(match);
        var (last, idle, heard) = ("", 0, 0);

        while (game.Current.EndMsg is null)
        {
            game.WaitForThreads(() => game.Selection.CurrentOffer is not null || game.Current.EndMsg is not null, HeadlessGame.FrameTime);
            game.WaitForThreads(() => !Finder.FindOrThrow<MatchCommandQueue>().Active, HeadlessGame.FrameTime);
            game.RunFrames(20);

            if (game.Selection.CurrentChoice is not { } step)
            {
                continue;
            }

            var now = $"{step.GetHashCode()} {game.Session.Written.Count} {(step as IEntityListSelection)?.PreviousSelections.Count}";
            idle = now == last ? idle + 1 : 0;
            last = now;
            Assert.True(idle < patience, $"{step.GetType().Name} {step.Prompt?.DisplayText} can't be answered: {string.Join(", ", gestures.TakeLast(30))}");
            answer(step);
            game.RunFrame();

            for (; heard < game.Session.Written.Count; heard++)
            {
                requireMeant(JSON.ToJSON(game.Session.Written[heard]));
            }
        }

        Assert.Equal(id, game.Current.GameID);
    }

    /// <summary>What is played is what the player took up last, and only those fight whom they have chosen for it.</summary>
    private void requireMeant(string message)
    {
        if (Regex.Match(message, """
            "(selection|attackerID|defenderID)":(?:\[\[)?"([^"]*)"
            """) is { Success: true } done)
        {
            var used = new EntityID(done.Groups[2].Value);
            Assert.True(done.Groups[1].Value == "selection" ? used == meant[^1] : meant.Contains(used), $"{message} after {string.Join(", ", gestures.TakeLast(9))}");
        }
    }

    private void answer(ISelectionNode step)
    {
        if (step is IMulliganChoice)
        {
            use(game.Find<Button>("Keep"));
        }
        else if (game.Find<RevealDialogInstantiator>().IsAsking)
        {
            use(anyOf([.. game.All<ChoiceOption>("Question").Select(static option => option.Object.GetComponentInChildren<Button>()!)
                .Where(static button => button.IsInteractable())]));
        }
        else if (step is IActionSelection { SelectedAbility: null })
        {
            use(anyOf([.. new[] { "attack", "killer", "block", "ability" }.Select(name => game.Find<Button>(name))
                .Where(static button => button.Object.ActiveInHierarchy)]));
        }
        else if (step is IActionSelection)
        {
            // What is held is let go.
            touch(null);
        }
        else if (step is IEntityListSelection choice && choice.AvailableSelections.Count > 0 && !(step.MayAdvance && random.Next(5) == 0))
        {
            touch(choose(step, choice));
        }
        else
        {
            proceed();
        }
    }

    /// <summary>A finger has to drag a card to a unit that it would harm, if that could also fight.</summary>
    private EntityID choose(ISelectionNode step, IEntityListSelection choice)
    {
        if (step == step.Root)
        {
            meant.Add(anyOf(choice.AvailableSelections));
            return meant[^1];
        }

        EntityID[] wanted = [.. choice.AvailableSelections.Where(target => device != Device.Finger || !SelectionUtil.IsUnwanted(target, step))];
        return anyOf(wanted.Length > 0 ? wanted : choice.AvailableSelections);
    }

    private T anyOf<T>(IReadOnlyList<T> all) => all[random.Next(all.Count)];

    /// <summary>Presses the big button.</summary>
    private void proceed()
    {
        gestures.Add("go on");

        switch (device)
        {
            case Device.Mouse or Device.Finger: click(game.Input.PointOf(game.Find<PhaseButton>())); break;
            case Device.Keys: game.Input.Press(Key.Space); break;
            default: game.Input.Press(GamepadButton.RightTrigger); break;
        }
    }

    /// <summary>Uses something of the match, or an empty place.</summary>
    private void touch(EntityID? id)
    {
        var entity = id is null ? null : AnimationMatchData.Find().Entities!.Find(id);

        // What is attached is touched with whom it is attached to.
        while (entity is not null && !EntityUtil.IsPile(entity.Parent) && EntityUtil.IsCard(entity))
        {
            entity = entity.Parent;
        }

        gestures.Add(entity is null ? "table" : $"{EntityUtil.AreaOf(entity.Parent)} {entity.Parent?.Children.IndexOf(entity)}");

        if (device is Device.Mouse or Device.Finger)
        {
            click(entity is null ? game.Host.Screen.Size * water : game.Input.PointOf(entity));
        }
        else if (entity is not null)
        {
            use(Selectable.All.Single(control => control.GetComponent<SubscriptionProvider>() is var provider
                && provider.Exists()
                && provider.Data == entity.Composition));
        }
    }

    /// <summary>Goes to a control in the player's own way, and uses it.</summary>
    private void use(Selectable control)
    {
        if (device is Device.Mouse or Device.Finger)
        {
            gestures.Add($"click {control.Object.Name}");
            click(game.Input.PointOf(control));
            return;
        }

        for (var i = 0; EventSystem.Current!.Selected != control.Object; i++)
        {
            var selected = EventSystem.Current.Selected;
            Assert.True(
                i < 40,
                $"Nothing leads to {control.Object.Name}{game.Input.PointOf(control):0} from {(selected.Exists() ? selected.Name : "nowhere")}: {string.Join(", ", gestures.TakeLast(30))}");
            var way = selected.Exists() ? game.Input.PointOf(control) - game.Input.PointOf(selected.Transform) : Vector2.UnitX;

            // A way that is barred, or leads back, is gone round.
            var isAcross = Math.Abs(way.X) >= Math.Abs(way.Y) != (i > 3 && random.Next(3) == 0);
            go(isAcross ? way with { Y = 0 } : way with { X = 0 });
        }

        if (device == Device.Keys)
        {
            game.Input.Press(Key.Return);
        }
        else
        {
            var gamepad = game.Input.PlugGamepad();
            game.Host.Devices.Press(gamepad, GamepadButton.South);
            game.RunFrames(20);
            game.Host.Devices.Release(gamepad, GamepadButton.South);
            game.RunFrame();
        }
    }

    /// <summary>Quickly, though something on the board may always move.</summary>
    private void click(Vector2 place)
    {
        if (device == Device.Finger)
        {
            game.Host.Devices.Touch(1, TouchPhase.Began, place);
            game.RunFrame();
            game.Host.Devices.Touch(1, TouchPhase.Ended, place);
        }
        else
        {
            game.Host.Devices.MoveMouse(place);
            game.RunFrame();
            game.Host.Devices.Press(PointerButton.Left);
            game.RunFrame();
            game.Host.Devices.Release(PointerButton.Left);
        }

        game.RunFrame();
    }

    private void go(Vector2 way)
    {
        var (key, button) = way switch
        {
            { X: > 0 } => (Key.RightArrow, GamepadButton.Right),
            { X: < 0 } => (Key.LeftArrow, GamepadButton.Left),
            { Y: > 0 } => (Key.UpArrow, GamepadButton.Up),
            _ => (Key.DownArrow, GamepadButton.Down),
        };

        if (device == Device.Keys)
        {
            game.Input.Press(key);
        }
        else
        {
            game.Input.Press(button);
        }
    }
}
