using vrk.core.input.presses;
using vrk.engine.drawing;
using vrk.engine.ui;
using vrk.testing;

namespace vrk.core.tests.input.presses;

/// <summary>A card on a screen of 800×600 pixels, 100 to the inch, and what its presses raise.</summary>
internal sealed class PressScreen : IDisposable
{
    /// <summary>A point on the card, with room for a drag around it.</summary>
    public static readonly Vector2 OnCard = new(400, 300);

    private readonly List<string> heard = [];

    public PressScreen()
    {
        Game.Host.Screen.Size = new Vector2(800, 600);
        Game.Host.Screen.DotsPerInch = 100;
        Game.AddService<EventDispatcher>().Object.AddComponent<PersistOnLoad>();
        Game.Add<EventSystem>().Object.AddComponent<PersistOnLoad>();
        Presses = Game.AddService<InputManager>();
        Presses.Object.AddComponent<ClickDispatcher>();
        Presses.Object.AddComponent<DragDispatcher>();
        Presses.Object.AddComponent<PersistOnLoad>();

        var canvas = SceneObject.WithRect("canvas").AddComponent<Canvas>();
        canvas.ReferenceHeight = 450;
        Card = SceneObject.WithRect("card", canvas.Transform).AddComponent<Panel>();
        Card.IsTarget = true;
        ((RectTransform)Card.Transform).SizeDelta = new Vector2(200, 300);
        Game.RunFrame();
        Listen(Card.Transform);
        Game.Host.Devices.MoveMouse(OnCard);
        Game.RunFrame();
    }

    public HeadlessGame Game { get; } = new();

    public InputManager Presses { get; }

    public Panel Card { get; }

    public void Dispose() => Game.Dispose();

    public void Listen(Transform thing) => thing.AddListener<TransformPressEvent>(write);

    /// <summary>What was raised since it was last asked for, such as "down, click 1"; with a name if it was not the card.</summary>
    public string TakeHeard()
    {
        var all = string.Join(", ", heard);
        heard.Clear();
        return all;
    }

    /// <summary>Each letter presses (d) or releases (u) the left button; a bar ends the frame.</summary>
    public void Play(string steps)
    {
        foreach (var step in steps)
        {
            switch (step)
            {
                case 'd':
                    Game.Host.Devices.Press(PointerButton.Left);
                    break;
                case 'u':
                    Game.Host.Devices.Release(PointerButton.Left);
                    break;
                default:
                    Game.RunFrame();
                    break;
            }
        }
    }

    private void write(TransformPressEvent raised)
    {
        var what = raised switch
        {
            DownEvent => "down",
            ClickedEvent click => $"click {click.Consecutive}",
            UpEvent => "up",
            LongPressStartedEvent => "long press",
            LongPressEndedEvent => "long press over",
            DragStartedEvent => "drag",
            _ => "drag over",
        };
        heard.Add(raised.Transform == Card.Transform ? what : $"{what} {raised.Transform.Name}");
    }
}
