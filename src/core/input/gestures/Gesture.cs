using vrk.core.input.presses;

namespace vrk.core.input.gestures;

/// <summary>
/// Several fingers at once. It is there while exactly that many have joined: a finger more changes nothing, and takes nobody's place later.
/// </summary>
public sealed class Gesture
{
    private readonly List<(TouchPress Press, Vector2 Before, Vector2 Now)> touches = [];

    internal Gesture(int requiredFingers) => RequiredFingers = requiredFingers;

    public int RequiredFingers { get; }

    public bool Active => touches.Count == RequiredFingers;

    /// <summary>The mean of the fingers' places.</summary>
    public Vector2 Center
    {
        get
        {
            var sum = Vector2.Zero;

            foreach (var touch in touches)
            {
                sum += touch.Now;
            }

            return sum / Math.Max(1, touches.Count);
        }
    }

    /// <summary>The line from the second finger to the first one, in the last frame and in this one.</summary>
    internal (Vector2 Before, Vector2 Now) Span => (touches[0].Before - touches[1].Before, touches[0].Now - touches[1].Now);

    /// <param name="index">In the order in which the fingers came.</param>
    public TouchPress GetPress(int index) => touches[index].Press;

    internal void Add(TouchPress press)
    {
        if (Active)
        {
            return;
        }

        var place = press.Current.Position;
        touches.Add((press, place, place));

        if (Active)
        {
            this.DispatchEvent(new GestureStartedEvent(this, touches[0].Press));
        }
    }

    internal void Remove(TouchPress press)
    {
        var (wasActive, first) = (Active, touches.Count > 0 ? touches[0].Press : press);

        if (touches.RemoveAll(touch => touch.Press == press) > 0 && wasActive)
        {
            this.DispatchEvent(new GestureEndedEvent(this, first));
        }
    }

    internal void Move()
    {
        for (var i = 0; i < touches.Count; i++)
        {
            touches[i] = (touches[i].Press, touches[i].Now, touches[i].Press.Current.Position);
        }
    }
}
