using System.Collections;

namespace vrk.core.endorsement;

/// <summary>
/// Asks those who subscribed, one after another, until one denies the request. One that fails is logged and has no say.
/// </summary>
public class SubscribableEndorser<T> : Component, IEndorser<T>, IGameObject
    where T : Request
{
    private readonly HashSet<IRequestHandler<T>> handlers = [];

    public void Subscribe(IRequestHandler<T> handler) => handlers.Add(handler);

    public void Unsubscribe(IRequestHandler<T> handler) => handlers.Remove(handler);

    public virtual StepTask Endorse(T request)
    {
        ArgumentNullException.ThrowIfNull(request);
        return StartTask(endorse(request));
    }

    protected virtual IEnumerator endorse(T request)
    {
        foreach (var handler in handlers.ToArray())
        {
            yield return ask(handler, request);

            if (request.Denied)
            {
                yield break;
            }
        }
    }

    /// <summary>Left to the engine as an operation of its own, which logs any exception and lets the others have their turn.</summary>
    private static IEnumerator ask(IRequestHandler<T> handler, T request)
    {
        yield return handler.Handle(request);
    }
}
