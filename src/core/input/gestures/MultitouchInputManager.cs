using vrk.core.input.presses;

namespace vrk.core.input.gestures;

/// <summary>Follows what the player does with several fingers at once. It stands beside the <see cref="InputManager"/>.</summary>
public sealed class MultitouchInputManager : Component
{
    private readonly List<TouchPress> fingers = [];

    /// <summary>By the number of their fingers.</summary>
    private readonly Dictionary<int, Gesture> gestures = [];

    public static MultitouchInputManager Find() => Finder.FindOrThrow<MultitouchInputManager>();

    /// <summary>The same one for everybody who asks.</summary>
    public Gesture GetGesture(int requiredFingers)
    {
        if (!gestures.TryGetValue(requiredFingers, out var gesture))
        {
            gestures.Add(requiredFingers, gesture = new Gesture(requiredFingers));
            fingers.ForEach(gesture.Add);
        }

        return gesture;
    }

    protected override void OnStarted()
    {
        var input = InputManager.Find();
        input.AddListener<PressStartedEvent>(add);
        input.AddListener<PressEndedEvent>(remove);
    }

    protected override void OnFrame()
    {
        if (fingers.Count > 0)
        {
            foreach (var (_, gesture) in gestures)
            {
                gesture.Move();
            }
        }
    }

    private void add(PressStartedEvent raised)
    {
        if (raised.Press is TouchPress finger)
        {
            fingers.Add(finger);

            foreach (var (_, gesture) in gestures)
            {
                gesture.Add(finger);
            }
        }
    }

    private void remove(PressEndedEvent raised)
    {
        if (raised.Press is TouchPress finger && fingers.Remove(finger))
        {
            foreach (var (_, gesture) in gestures)
            {
                gesture.Remove(finger);
            }
        }
    }
}
