using vrk.core.input.presses;

namespace vrk.core.input.gestures;

/// <summary>Follows what the player does with several fingers at once. It stands beside the <see cref="InputManager"/>.</summary>
public sealed class MultitouchInputManager : Component
{
    private readonly List<TouchPress> fingers = [];

    /// <summary>One for each number of fingers that somebody asked for. Who hears of one may ask for another.</summary>
    private readonly List<Gesture> gestures = [];

    private InputManager? input;

    public static MultitouchInputManager Find() => Finder.FindOrThrow<MultitouchInputManager>();

    /// <summary>The same one for everybody who asks.</summary>
    public Gesture GetGesture(int requiredFingers)
    {
        foreach (var known in gestures)
        {
            if (known.RequiredFingers == requiredFingers)
            {
                return known;
            }
        }

        var gesture = new Gesture(requiredFingers);
        gestures.Add(gesture);
        fingers.ForEach(gesture.Add);
        return gesture;
    }

    protected override void OnStarted()
    {
        input = InputManager.Find();
        input.AddListener<PressStartedEvent>(add);
        input.AddListener<PressEndedEvent>(remove);
    }

    protected override void OnDestroyed()
    {
        if (input.Exists())
        {
            input.RemoveListener<PressStartedEvent>(add);
            input.RemoveListener<PressEndedEvent>(remove);
        }
    }

    protected override void OnFrame()
    {
        if (fingers.Count > 0)
        {
            gestures.ForEach(static gesture => gesture.Move());
        }
    }

    private void add(PressStartedEvent raised)
    {
        if (raised.Press is TouchPress finger)
        {
            fingers.Add(finger);

            // A gesture that is asked for meanwhile has this finger already.
            for (int i = 0, count = gestures.Count; i < count; i++)
            {
                gestures[i].Add(finger);
            }
        }
    }

    private void remove(PressEndedEvent raised)
    {
        if (raised.Press is TouchPress finger && fingers.Remove(finger))
        {
            for (var i = 0; i < gestures.Count; i++)
            {
                gestures[i].Remove(finger);
            }
        }
    }
}
