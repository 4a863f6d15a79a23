using vrk.core.input.contexts;
using vrk.core.input.navigation;
using vrk.engine.ui;

namespace vantrel.tests;

/// <summary>Keys and gamepads come everywhere.</summary>
public sealed class ReachTests : IDisposable
{
    private static readonly Vector2[] directions = [Vector2.UnitX, -Vector2.UnitX, Vector2.UnitY, -Vector2.UnitY];

    private readonly HeadlessGame game = new(Repository.Content) { ExpectsErrors = true };

    public void Dispose() => game.Dispose();

    /// <summary>From the control on which the player begins, the direction keys lead to all others, and so does Tab.</summary>
    [Theory]
    [MemberData(nameof(WindowSizeTests.Scenes), MemberType = typeof(WindowSizeTests))]
    public void EveryControl_IsReached(string scene)
    {
        game.Open(scene);

        // A board without a match has a door, but nothing to begin with.
        if (!EventSystem.Current.Exists() || reachable().TrueForAll(AdvancedSelectableNavigation.IsOnlyWhenSought))
        {
            return;
        }

        game.Input.Press(Key.Tab);
        var events = EventSystem.Current!;
        var first = events.Selected!.GetComponent<Selectable>()!;

        // Lists scroll by themselves where keys go through them. The testers' tree of objects is indented, so that some of its switches
        // are left to Tab.
        if (scene != "test/Services")
        {
            Assert.Equal(
                [], reachable().Except(walkFrom(first)).Where(static control => control is not ScrollBar).Select(static control => control.Object.Path));
        }

        var seen = new HashSet<SceneObject> { first.Object };

        do
        {
            game.Host.Devices.Press(Key.Tab);
            game.RunFrame();
            game.Host.Devices.Release(Key.Tab);
            game.RunFrame();
        }
        while (seen.Add(events.Selected!));

        Assert.Equal([], reachable().Where(control => !seen.Contains(control.Object)).Select(static control => control.Object.Path));
    }

    private List<Selectable> reachable()
    {
        var context = game.Find<InputContextManager>().ActiveContext;
        return (context?.AvailableSelectables ?? Selectable.All).Where(
            static control => control.IsPresent && control.IsInteractable() && control.Navigation.Mode != NavigationMode.None).ToList();
    }

    private HashSet<Selectable> walkFrom(Selectable first)
    {
        var navigator = game.Find<AxialSelectionNavigator>();
        var (all, known, next) = (reachable(), new HashSet<Selectable> { first }, new Queue<Selectable>([first]));

        while (next.TryDequeue(out var control))
        {
            foreach (var way in directions)
            {
                if (!uses(control, way)
                    && navigator.FindNeighbour(control, MoveEvent.DirectionOf(way), all) is var neighbour && neighbour.Exists() && known.Add(neighbour))
                {
                    next.Enqueue(neighbour);
                }
            }
        }

        return known;
    }

    /// <summary>Whether a control makes use of a movement itself.</summary>
    private static bool uses(Selectable control, Vector2 way)
    {
        var move = new MoveEvent(EventSystem.Current!);
        move.Reset(way);
        UiEvents.Move.Send(control.Object, move);
        return move.IsUsed;
    }
}
