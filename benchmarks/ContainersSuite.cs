namespace vantrel.benchmarks;

/// <summary>What change tracking and weakly held listeners cost against the plain thing.</summary>
public sealed class ContainersSuite : ISuite
{
    public void Measure(Figures figures)
    {
        measureList(figures);
        measureEvents(figures);
    }

    private static void measureList(Figures figures)
    {
        var plain = new List<int>(Enumerable.Range(0, 10_000));
        var versioned = new VersionedList<int>(plain);

        figures.Ratio(
            "list-use",
            2.5,
            () =>
            {
                for (var i = 0; i < versioned.Count; i++)
                {
                    versioned[i] = versioned[i] + 1;
                }
            },
            () =>
            {
                for (var i = 0; i < plain.Count; i++)
                {
                    plain[i] = plain[i] + 1;
                }
            });
    }

    private static void measureEvents(Figures figures)
    {
        var listeners = Enumerable.Range(0, 1000).Select(static _ => new Listener()).ToArray();
        var delegates = Array.ConvertAll(listeners, static listener => (Action<Message>)listener.OnMessage);
        var handlers = new EventHandlers();
        var message = new Message();

        foreach (var listener in listeners)
        {
            handlers.AddHandler(typeof(Message), (Action<Message>)listener.OnMessage, withParam: true);
        }

        void dispatch() => handlers.DispatchEvent(message);

        figures.Ratio(
            "event-dispatch",
            4,
            dispatch,
            () =>
            {
                foreach (var call in delegates)
                {
                    call(message);
                }
            });

        figures.Allocation("event-dispatch-allocation", 0, dispatch);
        GC.KeepAlive(listeners);
    }

    private sealed class Message : VRKEvent
    {
        public readonly int Amount = 1;
    }

    private sealed class Listener
    {
        private int sum;

        public void OnMessage(Message message) => sum += message.Amount;
    }
}
