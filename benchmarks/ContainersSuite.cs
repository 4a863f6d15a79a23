/*
 * Compares three containers with what one would write without them: a versioned list with a plain
 * one, event handlers with an array of delegates, and a prefab pool with copying and destroying.
 * Each part sets up its own objects once and then hands two pieces of work to the figures, the
 * container's first. Both do the same job, so their ratio is the price or the gain of the
 * container.
 */
using vrk.core.pooling;
using vrk.testing;

namespace vantrel.benchmarks;

/// <summary>What change tracking and weakly held listeners cost against the plain thing, and what pooling saves.</summary>
public sealed class ContainersSuite : ISuite
{
    public void Measure(Figures figures)
    {
        measureList(figures);
        measureEvents(figures);
        measurePool(figures);
    }

    private static void measureList(Figures figures)
    {
        var plain = new List<int>(Enumerable.Range(0, 10_000));
        var versioned = new VersionedList<int>(plain);

        figures.Ratio(
            "list-use",
            3,
            () =>
            {
                for (var i = 0; i < versioned.Count; i++)
                {
                    // One read and one write through the indexer per element, so tracking is paid
                    // for at every step.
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
        // One message serves all dispatches, so the allocation figure below holds nothing but the
        // dispatch itself.
        var message = new Message();

        foreach (var listener in listeners)
        {
            handlers.AddHandler(typeof(Message), (Action<Message>)listener.OnMessage, withParam: true);
        }

        void dispatch() => handlers.DispatchEvent(message);

        figures.Ratio(
            "event-dispatch",
            2.5,
            dispatch,
            () =>
            {
                foreach (var call in delegates)
                {
                    call(message);
                }
            });

        figures.Allocation("event-dispatch-allocation", 0, dispatch);
        // The handlers hold their listeners weakly, so these must stay reachable until both
        // figures are taken. Otherwise a collection could leave fewer to call.
        GC.KeepAlive(listeners);
    }

    /// <summary>A hand of cards appears in one frame and is gone in the next.</summary>
    private static void measurePool(Figures figures)
    {
        using var game = new HeadlessGame(Repository.Content);
        var hand = new SceneObject("hand").Transform;
        var template = game.Engine.Resources.Load<Transform>("cards/SmallCard")!;
        var pool = new PrefabPool<Transform>(template, new SceneObject("spares").Transform);
        var cards = new Transform[10];

        // Both ways run through here and so pay for the same two frames: one with the ten cards
        // there, one after they were taken away. What differs is only how cards are made and
        // removed.
        void show(Func<Transform> make, Action<Transform> takeAway)
        {
            for (var i = 0; i < cards.Length; i++)
            {
                cards[i] = make();
            }

            game.Engine.RunFrame(0);
            Array.ForEach(cards, takeAway);
            game.Engine.RunFrame(0);
        }

        // The way without a pool: a new copy each time, which is destroyed afterwards instead of
        // being released.
        Transform copy()
        {
            var fresh = template.Copy(hand);
            fresh.SetActive(true);
            return fresh;
        }

        // The pool outlives the single run, so cards released in one can serve the next. Its limit
        // is a quarter of the time that copying takes.
        figures.Ratio(
            "pool-copy",
            0.25,
            () => show(() => pool.Request(hand), pool.Release),
            () => show(copy, static fresh => fresh.Object.Destroy()));
    }

    private sealed class Message : VRKEvent
    {
        public readonly int Amount = 1;
    }

    private sealed class Listener
    {
        private int sum;

        /// <summary>
        /// Little work on purpose, so that the cost of the call itself dominates.
        /// </summary>
        public void OnMessage(Message message) => sum += message.Amount;
    }
}
