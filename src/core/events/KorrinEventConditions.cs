namespace vrk.core.events;

/// <summary>Raises one event for an item that meets the conditions, and another for any other item.</summary>
public abstract class KorrinEventConditions<T, U, V> : Component
    where U : Condition<T>
    where V : SceneEvent<T>
{
    /// <summary>All of these must hold.</summary>
    [Authored]
    protected U[] matchAll = [];

    /// <summary>One of these must hold, if there are any.</summary>
    [Authored]
    protected U[] matchAny = [];

    [Authored]
    protected V? onSuccess;

    [Authored]
    protected V? onFail;

    public void CheckConditions(T item)
    {
        var all = Array.TrueForAll(matchAll, condition => condition.Matches(item));
        var any = matchAny.Length == 0 || Array.Exists(matchAny, condition => condition.Matches(item));
        (all && any ? onSuccess : onFail)?.Invoke(item);
    }
}
