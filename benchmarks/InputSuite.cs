using vrk.engine.ui;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What the player's input costs, and how soon it is answered.</summary>
public sealed class InputSuite : ISuite
{
    public void Measure(Figures figures)
    {
        rest(figures);
        figures.Add("answer", Math.Max(answer("mouse"), Math.Max(answer("finger"), answer("key"))), "frames", atMost: 0);
    }

    /// <summary>The mouse rests on a card of the table.</summary>
    private static void rest(Figures figures)
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Input");
        game.Input.MoveMouse(game.Input.PointOf(game.Find<Transform>("Courser")));
        figures.Allocation("rest", 0, () => game.Engine.RunFrame(HeadlessGame.FrameTime));
    }

    /// <summary>How many frames pass from the one that reads that a button is let go, or pressed by a key, until it does something.</summary>
    private static int answer(string device)
    {
        using var game = new HeadlessGame(Repository.Content);
        game.Open("test/Input");
        var button = game.Find<Button>("Ask");
        var isAnswered = false;
        button.OnClick.AddListener(() => isAnswered = true);
        var place = game.Input.PointOf(button);
        var devices = game.Host.Devices;

        switch (device)
        {
            case "mouse":
                devices.MoveMouse(place);
                devices.Press(PointerButton.Left);
                game.RunFrame();
                devices.Release(PointerButton.Left);
                break;

            case "finger":
                devices.Touch(1, TouchPhase.Began, place);
                game.RunFrame();
                devices.Touch(1, TouchPhase.Ended, place);
                break;

            default:
                game.Input.GoTo(button);
                devices.Press(Key.Return);
                break;
        }

        var frames = 0;

        for (game.RunFrame(); !isAnswered; game.RunFrame())
        {
            frames++;
        }

        return frames;
    }
}
